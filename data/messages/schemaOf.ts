/** Makes the schema file of described messages. */

import { type FieldList, LIST_MARK, type SchemaFile } from '#codec/MessageSchema';
import { ServerConst } from '#data/const/ServerConst';
import type { Descriptions, Field, Fields } from '#data/messages/Messages';

/** A record type is named after the field in which it is first met, so names of different files never clash. */
export function schemaOf(messages: Descriptions): SchemaFile {
  const receive: Record<string, FieldList> = {};
  const send: Record<string, FieldList> = {};
  const schema: SchemaFile = { receive, send };
  // Keyed by the object itself, not its shape: a shared constant gives one type, two equal
  // literals give two.
  const names = new Map<Fields, string>();
  const numbered = new Map<number, string>();

  const typeOf = (field: Field, place: string): string => {
    if (typeof field === 'string') return field;
    // The element takes the list's own place: `lists` of `SC_RANK_DATA` becomes the mark plus
    // `SC_RANK_DATA.lists`, and the `entries` inside it the mark plus
    // `SC_RANK_DATA.lists.entries`.
    if (isList(field)) return LIST_MARK + typeOf(field[0], place);
    const known = names.get(field);
    if (known) return known;
    // Set before the fields are walked, so a record that contains itself finds its name instead of
    // recursing forever.
    names.set(field, place);
    schema[place] = listOf(field, place);
    return place;
  };
  const listOf = (fields: Fields, place: string): FieldList =>
    Object.entries(fields).map(([name, field]) => [name, typeOf(field, `${place}.${name}`)]);

  for (const [name, fields] of Object.entries(messages) as [keyof Descriptions, Fields][]) {
    const table = name.startsWith('CS_') ? send : receive;
    const number = ServerConst.MESSAGE_ID[name];
    if (number === undefined) throw new Error(`${name} has no number in data/const/messageIds.ts`);
    // One map serves both directions, so a sent and a received message cannot share a number
    // either.
    const other = numbered.get(number);
    if (other) throw new Error(`${name} and ${other} have the same number, ${number}`);
    numbered.set(number, name);
    // The message's own record gets no type name here; only records nested in it do.
    table[number] = listOf(fields, name);
  }
  return schema;
}

function isList(field: Field): field is Extract<Field, readonly unknown[]> {
  return Array.isArray(field);
}
