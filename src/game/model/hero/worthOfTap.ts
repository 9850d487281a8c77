/** How much a tap that makes the heroes stronger is worth. The hand takes first what brings most. */

import { heroes, items } from '#core/features';
import { COIN, HERO_EXP } from '#data/const/items';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { addAttrs } from '#rules/growth/attrValues';
import { applyBoosts } from '#rules/growth/heroGrowth';
import { powerOf } from '#rules/growth/strength';

/** Money that several ways of growing take: what one of them spends, the others lack. */
const SHARED: readonly number[] = [COIN, HERO_EXP];
/** Taps for which a full purse should last, so that dear steps wait for the cheap ones. */
const PURSE = 20;

export interface Gain {
  /** More than before. */
  readonly power: number;
  readonly costs: readonly ItemCount[];
  /** With those on the way there and back. */
  readonly taps: number;
}

/** Power for each tap, less where it takes much of what there is. */
export function worthOfTap({ costs, power, taps }: Gain): number {
  const shares = costs.map(([item, count]) =>
    SHARED.includes(item) ? count / items().getItemCount(item) : 0,
  );
  return power / (taps + PURSE * Math.max(0, ...shares));
}

/** By attributes that all who fight get. */
export function powerForAll(attrs: readonly AttrPair[]): number {
  return heroes().lineupHeroMap.reduce((sum, { serverAttributes: now }) => {
    const then = [...now];
    addAttrs(then, attrs);
    return sum + powerOf(applyBoosts(then)) - powerOf(now);
  }, 0);
}
