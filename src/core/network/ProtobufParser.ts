/** Stands for messages in Protocol Buffers, which no server of the game speaks. */
import { BaseProtoParser } from './BaseProtoParser.ts';

export class ProtobufParser extends BaseProtoParser {}
