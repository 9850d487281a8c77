/** Attribute values by attribute id; what is missing counts as 0. Tables and messages give them as pairs. */
import type { AttrPair } from '#data/tables/Tables';

export type AttrValues = number[];

export function attrsOf(pairs: readonly AttrPair[] = []): AttrValues {
  const attrs: AttrValues = [];
  for (const [attr, value] of pairs) attrs[attr] = value;
  return attrs;
}

export function addAttrs(attrs: AttrValues, pairs: readonly AttrPair[] = [], times = 1): void {
  for (const [attr, value] of pairs) attrs[attr] = (attrs[attr] ?? 0) + value * times;
}

export const pairsOf = (attrs: AttrValues): AttrPair[] =>
  attrs.flatMap((value, attr) => (value ? [[attr, value] as const] : []));
