/** How much a tap that makes the heroes stronger is worth. The hand takes first what brings most. */

import { heroes, items } from '#core/features';
import { BREAK_PILL, COIN, HERO_EXP, STAR_PILL } from '#data/const/items';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { addAttrs } from '#rules/growth/attrValues';
import { applyBoosts } from '#rules/growth/heroGrowth';
import { powerOf } from '#rules/growth/strength';

/**
 * What several ways of growing take, or several heroes: what one of them spends, the others lack. All that there is should last
 * for so many taps, so that dear steps wait for the cheap ones.
 */
const LASTS: Readonly<Record<number, number>> = {
  [COIN]: 14,
  [HERO_EXP]: 20,
  [STAR_PILL]: 5,
  [BREAK_PILL]: 5,
};

export interface Gain {
  /** More than before. */
  readonly power: number;
  readonly costs: readonly ItemCount[];
  /** With those on the way there and back. */
  readonly taps: number;
  /** What has to be bought for it. */
  readonly lacks?: number | undefined;
}

/** Power for each tap, less where it takes much of what there is. */
export function worthOfTap({ costs, power, taps }: Gain): number {
  const saved = costs.map(([item, count]) => ((LASTS[item] ?? 0) * count) / items().getItemCount(item));
  return power / (taps + Math.max(0, ...saved));
}

/** By attributes that all who fight get. */
export function powerForAll(attrs: readonly AttrPair[]): number {
  return heroes().lineupHeroMap.reduce((sum, { serverAttributes: now }) => {
    const then = [...now];
    addAttrs(then, attrs);
    return sum + powerOf(applyBoosts(then)) - powerOf(now);
  }, 0);
}
