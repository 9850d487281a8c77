/** Stands for messages in Sproto, which no server of the game speaks. */
import { BaseProtoParser } from './BaseProtoParser.ts';

export class SprotoParser extends BaseProtoParser {}
