/** Puts a message into a frame: the payload's length, a sequence byte on requests only, the id, the payload. */
import { ByteBuffer } from '../ByteBuffer.ts';
import type { MessageRecord } from './MessageSchema.ts';
import type { Codec } from './scalars.ts';

/** All frames are written here, so that the memory need not grow anew for each. */
const frame = new ByteBuffer(new Uint8Array(2 ** 18));

export function makeFrame(
  id: number,
  codec: Codec<MessageRecord>,
  record: MessageRecord,
  sequence?: number,
): Uint8Array {
  frame.clear();
  frame.writeUint32(0);
  if (sequence !== undefined) frame.writeUint8(sequence);
  frame.writeUint16(id);
  const headerSize = frame.length;
  codec.write(frame, record);
  frame.position = 0;
  frame.writeUint32(frame.length - headerSize);
  return frame.bytes.slice();
}
