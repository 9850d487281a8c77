/** What a message description may say, and the types of records that follow from it. */
import type { MessageName, ServerConst } from '#data/const/ServerConst';
import type { Seconds } from '#data/const/time';

type NumberName =
  'int8' | 'uint8' | 'int16' | 'uint16' | 'int32' | 'uint32' | 'int64' | 'uint64' | 'float' | 'double';

type Item = NumberName | 'bool' | 'string' | Fields;

/** A single value, a record, or a list of either, in brackets. */
export type Field = Item | readonly [Item];

/** Field name to its type, in wire order. */
export interface Fields {
  readonly [name: string]: Field;
}

/** Messages by name. */
export type Descriptions = Readonly<Partial<Record<MessageName, Fields>>>;

/** The record that a description stands for. */
export type RecordOf<Described> = {
  -readonly [Name in keyof Described]: Name extends TimeName ? Seconds : ValueOf<Described[Name]>;
};

/** Messages tell moments, and how long something takes, in seconds. */
type TimeName = 'time' | `${string}Time` | `${string}Seconds`;

type ValueOf<Described> = Described extends NumberName
  ? number
  : Described extends 'bool'
    ? boolean
    : Described extends 'string'
      ? string
      : Described extends readonly [infer Item]
        ? ValueOf<Item>[]
        : RecordOf<Described>;

/** All descriptions; each feature's file adds its own. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Messages {}

type Ids = typeof ServerConst.MESSAGE_ID;

/** Message id to the record that the client sends under it. */
export type Requests = {
  [Name in keyof Messages & `CS_${string}` as Ids[Name]]: RecordOf<Messages[Name]>;
};

/** Message id to the record that the server sends under it. */
export type Replies = {
  [Name in keyof Messages & `SC_${string}` as Ids[Name]]: RecordOf<Messages[Name]>;
};
