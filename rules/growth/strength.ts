/** How strong a hero is: its own growth, and the shares of all that helps it. One sum for client and server. */
import { HeroConst } from '#data/const/HeroConst';
import type { AttrPair } from '#data/tables/Tables';
import { type AttrValues, addAttrs, attrsOf } from './attrValues.ts';
import { applyBoosts, type Growing, heroAttrs, type ReadRow } from './heroGrowth.ts';

/** Boosts among the shares raise all that there is of their attribute. */
export function strongAttrs(read: ReadRow, hero: Growing, shares: readonly AttrPair[]): AttrValues {
  const attrs = heroAttrs(read, hero);
  addAttrs(attrs, shares);
  return applyBoosts(attrs);
}

/** The magical attack counts like the physical one. */
export const powerOf = (attrs: Readonly<AttrValues>): number =>
  Math.floor(HeroConst.WORTH.reduce((sum, [attr, worth]) => sum + worth * (attrs[attr] ?? 0), 0));

/** What attributes add to a power by themselves. */
export const strengthOf = (gains: readonly AttrPair[]): number => powerOf(attrsOf(gains));
