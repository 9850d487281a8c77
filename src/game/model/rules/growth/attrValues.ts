/** Attribute values by attribute id; what is missing counts as 0. Tables and messages give them as pairs. */
import type { AttrPair } from '#data/tables/Tables';

export type AttrValues = number[];

/** An attribute that several pairs name is their sum. */
export function attrsOf(pairs: readonly AttrPair[] = []): AttrValues {
  const attrs: AttrValues = [];
  addAttrs(attrs, pairs);
  return attrs;
}

export function addAttrs(attrs: AttrValues, pairs: readonly AttrPair[] = [], times = 1): void {
  for (const [attr, value] of pairs) attrs[attr] = (attrs[attr] ?? 0) + value * times;
}

export const pairsOf = (attrs: AttrValues): AttrPair[] =>
  attrs.flatMap((value, attr) => (value ? [[attr, value] as const] : []));
