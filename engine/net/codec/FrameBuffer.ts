/** The bytes of one connection, as they come, and the frames in them. */
import { ByteBuffer } from '../ByteBuffer.ts';

/** The payload's length stands at the start of every frame. */
const LENGTH_SIZE = 4;

export class FrameBuffer {
  private readonly headerSize: number;
  private readonly longestPayload: number;
  private bytes: Uint8Array = new Uint8Array(0);

  /** `headerSize` counts all bytes before the payload, in bytes; a longer payload than the longest is an error. */
  constructor(headerSize: number, longestPayload: number) {
    this.headerSize = headerSize;
    this.longestPayload = longestPayload;
  }

  append(bytes: Uint8Array): void {
    if (this.bytes.length === 0) {
      this.bytes = bytes;
      return;
    }
    const joined = new Uint8Array(this.bytes.length + bytes.length);
    joined.set(this.bytes);
    joined.set(bytes, this.bytes.length);
    this.bytes = joined;
  }

  /** Forgets the rest of a connection that has ended. */
  clear(): void {
    this.bytes = new Uint8Array(0);
  }

  /**
   * The next whole frame, from behind its length on; none while bytes are missing. It reads from the received
   * bytes themselves and cannot reach beyond its end.
   */
  next(): ByteBuffer | null {
    const { bytes, headerSize } = this;
    if (bytes.length < headerSize) return null;
    const length = new ByteBuffer(bytes).readUint32();
    if (length > this.longestPayload) throw new RangeError(`A frame of ${length} bytes was announced`);
    const end = headerSize + length;
    if (bytes.length < end) return null;
    this.bytes = bytes.subarray(end);
    return new ByteBuffer(bytes.subarray(LENGTH_SIZE, end));
  }
}
