/** The server's end of one client connection: reads the requests in what arrives and makes frames of the replies. */

import { FrameBuffer } from '#codec/FrameBuffer';
import type { MessageSchema } from '#codec/MessageSchema';
import { makeFrame } from '#codec/makeFrame';
import type { Codec } from '#codec/scalars';
import type { Replies, Requests } from '#data/messages/Messages';
import type { ByteBuffer } from '../../engine/net/ByteBuffer.ts';

/** A request with its id, by which its record is known. */
export type Request = { [Id in keyof Requests]: { id: Id; record: Requests[Id] } }[keyof Requests];

/** Length, sequence byte and message id. */
const HEADER_SIZE = 7;
const LONGEST_REQUEST = 2 ** 16;

export class ServerParser {
  private readonly schema: MessageSchema;
  private readonly frames = new FrameBuffer(HEADER_SIZE, LONGEST_REQUEST);
  /** The byte that the next frame must carry; a client counts on over all its connections. */
  private sequence: number | null = null;

  constructor(schema: MessageSchema) {
    this.schema = schema;
  }

  /** The requests that `bytes` complete. Throws at the first frame that a client of the game would not send. */
  *read(bytes: Uint8Array): Generator<Request> {
    this.frames.append(bytes);
    for (let frame = this.frames.next(); frame; frame = this.frames.next()) {
      const sequence = frame.readUint8();
      const id = frame.readUint16();
      if (sequence !== (this.sequence ?? sequence)) throw new Error(`The request ${id} is out of sequence`);
      this.sequence = (sequence + 1) % 128;
      const codec = this.schema.request(id);
      if (!codec) throw new Error(`No client sends the request ${id}`);
      yield { id, record: readWhole(id, codec, frame) } as Request;
    }
  }

  write<Id extends keyof Replies>(id: Id, record: Replies[Id]): Uint8Array {
    const codec = this.schema.reply(id);
    if (!codec) throw new Error(`No client understands the reply ${id}`);
    return makeFrame(id, codec, record);
  }
}

/** A client of another version may have described its fields otherwise. */
function readWhole(id: number, codec: Codec, frame: ByteBuffer): unknown {
  try {
    const record = codec.read(frame);
    if (frame.available === 0) return record;
  } catch (error) {
    throw new Error(`The request ${id} is too short: ${error}`);
  }
  throw new Error(`The request ${id} is too long`);
}
