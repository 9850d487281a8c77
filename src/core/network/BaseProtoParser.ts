/** What the socket needs of a message format. */

import type { MessageRecord, SchemaFile } from '#codec/MessageSchema';
import { ServerConst } from '#data/const/ServerConst';
import type { MessageKind } from '#engine';

export class BaseProtoParser {
  protected protoParam1: unknown;
  protected protoParam2: unknown;

  init(protoParam1: unknown, protoParam2: unknown): void {
    this.protoParam1 = protoParam1;
    this.protoParam2 = protoParam2;
  }

  type(): MessageKind {
    return ServerConst.DATA_KIND.BINARY;
  }

  /** Takes what a connection has received and dispatches the messages in it; `whole` says that all are complete. */
  read(_data: Uint8Array | string, _whole: boolean): void {}

  /** The frame of a request, or nothing for an id without a layout. */
  write(_id: number, _record: MessageRecord): Uint8Array | null {
    return null;
  }

  loadSchema(_schema: string | SchemaFile): void {}

  /** Forgets what a connection has left behind. */
  clear(): void {}
}
