/** Stands for messages as JSON texts, which no server of the game speaks. */

import { ServerConst } from '#data/const/ServerConst';
import type { MessageKind } from '#engine';
import { BaseProtoParser } from './BaseProtoParser.ts';

export class JsonProtoParser extends BaseProtoParser {
  override type(): MessageKind {
    return ServerConst.DATA_KIND.STRING;
  }
}
