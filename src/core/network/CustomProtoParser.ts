/** The game's own message format: binary frames whose layout the schema files tell. */

import { FrameBuffer } from '#codec/FrameBuffer';
import { type MessageRecord, MessageSchema, type SchemaFile } from '#codec/MessageSchema';
import { makeFrame } from '#codec/makeFrame';
import { ServerConst } from '#data/const/ServerConst';
import { type ByteBuffer, reportError } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { LogUtil } from '../utils/LogUtil.ts';
import { BaseProtoParser } from './BaseProtoParser.ts';

const { CS_HEART_BEAT, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;
/** Length and message id. */
const HEADER_SIZE = 6;
/** Far above every real message; a longer one means that the bytes are not what they should be. */
const LONGEST_PAYLOAD = 2 ** 24;
const SEQUENCE_END = 128;

export class CustomProtoParser extends BaseProtoParser {
  private readonly schema = new MessageSchema(field => this.warn('The request lacks the field', field));
  private readonly frameBuffer = new FrameBuffer(HEADER_SIZE, LONGEST_PAYLOAD);
  /** Counts all frames of a run, over all connections. */
  private sequence = 0;

  private get logMessages(): boolean {
    return Boolean(GameGlobal.settings.logMessages);
  }

  override loadSchema(schema: string | SchemaFile): void {
    this.schema.load(schema);
  }

  override clear(): void {
    this.frameBuffer.clear();
  }

  /**
   * A frame that cannot be read, or whose handler fails, is reported, and the next one goes on. The loop ends when a
   * handler closes the connection, since that clears the buffer.
   */
  override read(data: Uint8Array, whole: boolean): void {
    if (whole) this.clear();
    this.frameBuffer.append(data);
    for (let frame = this.frameBuffer.next(); frame; frame = this.frameBuffer.next()) {
      const id = frame.readUint16();
      try {
        this.decodeMessage(id, frame);
      } catch (error) {
        LogUtil.error('CustomProtoParser', `The reply ${id} failed`);
        reportError(error);
      }
    }
  }

  override write(id: number, record: MessageRecord): Uint8Array | null {
    const codec = this.schema.request(id);
    if (!codec) {
      this.warn('No layout for the request', id);
      return null;
    }
    const frame = makeFrame(id, codec, record, this.sequence);
    this.sequence = (this.sequence + 1) % SEQUENCE_END;
    if (this.logMessages && id !== CS_HEART_BEAT) LogUtil.debug('CustomProtoParser', 'Sent', id, record);
    return frame;
  }

  private decodeMessage(id: number, payload: ByteBuffer): void {
    const codec = this.schema.reply(id);
    if (!codec) {
      this.warn('No layout for the reply', id);
      return;
    }
    const log = this.logMessages && id !== SC_SERVER_TIME;
    if (log) LogUtil.debug('CustomProtoParser', 'Received', id);
    const record = codec.read(payload);
    if (log) LogUtil.debug('CustomProtoParser', 'Decoded', id, record);
    GameGlobal.socket.dispatchMessage(id, record);
  }

  private warn(text: string, subject: string | number): void {
    LogUtil.warn('CustomProtoParser', `${text} ${subject}`);
  }
}
