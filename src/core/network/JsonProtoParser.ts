/** Stands for messages as JSON texts, which no server of the game speaks. */
import type { MessageKind } from '#engine';
import { ServerConst } from '../const/ServerConst.ts';
import { BaseProtoParser } from './BaseProtoParser.ts';

export class JsonProtoParser extends BaseProtoParser {
  override type(): MessageKind {
    return ServerConst.DATA_KIND.STRING;
  }
}
