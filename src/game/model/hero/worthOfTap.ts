/** How much a tap that makes the heroes stronger is worth. The hand takes first what brings most. */

import { heroes, items } from '#core/features';
import { BREAK_PILL, COIN, HERO_EXP, STAR_PILL } from '#data/const/items';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { addAttrs } from '#rules/growth/attrValues';
import { applyBoosts } from '#rules/growth/heroGrowth';
import { powerOf } from '#rules/growth/strength';

/**
 * Several ways of growing take these, or several heroes. What others would make more of should last for so many taps, so that dear steps
 * wait for the cheap ones.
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

const priceIn = ({ costs }: Gain, item: number): number =>
  costs.reduce((sum, [paid, count]) => sum + (paid === item ? count : 0), 0);

/** So much of it is lacking afterwards for those of the others that make more of it. */
function takenFrom(others: readonly Gain[], { power }: Gain, [item, count]: ItemCount): number {
  const wanted = others.reduce((sum, other) => {
    const price = priceIn(other, item);
    return sum + (other.power * count > power * price ? price : 0);
  }, 0);
  return Math.min(count, Math.max(0, count + wanted - items().getItemCount(item)));
}

/**
 * Power for each tap, less where it takes what `others` could be paid with; who doesn't know them spares whatever there is. What is
 * enough for all of them is spared for nobody.
 */
export function worthOfTap(gain: Gain, others?: readonly Gain[]): number {
  const saved = gain.costs.map(cost => {
    const [item, count] = cost;
    const taken = others ? takenFrom(others, gain, cost) : count;
    return ((LASTS[item] ?? 0) * taken) / items().getItemCount(item);
  });
  return gain.power / (gain.taps + Math.max(0, ...saved));
}

/** By attributes that all who fight get. */
export function powerForAll(attrs: readonly AttrPair[]): number {
  return heroes().lineupHeroMap.reduce((sum, { serverAttributes: now }) => {
    const then = [...now];
    addAttrs(then, attrs);
    return sum + powerOf(applyBoosts(then)) - powerOf(now);
  }, 0);
}
