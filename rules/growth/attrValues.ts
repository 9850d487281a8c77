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

export function pairsOf(attrs: AttrValues): AttrPair[] {
  const pairs: AttrPair[] = [];
  for (const [attr, value] of attrs.entries()) if (value) pairs.push([attr, value]);
  return pairs;
}
