/** What heroes lack for their stars and breaks is bought in one go for all of them, while coins are plenty. */

import { heroes, items, shop } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { COIN } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { breakStep, starStep } from '#rules/growth/heroGrowth';
import type { FightHeroData } from './FightHeroData.ts';

/** Nothing or 0 for steps that take none. */
export type Price = ItemCount | 0 | undefined;

const ownedOf = (item: number): number => items().getItemCount(item);

const offerFor = (item: number) =>
  shop()
    .offersOf(item)
    .find(({ price: [currency] }) => currency === COIN);

/** The rest stays for what heroes wear. */
const SPENT = 0.8;

function withinReach(item: number, offer = offerFor(item)): number {
  if (!offer) return ownedOf(item);
  const { each, left, price } = offer;
  return ownedOf(item) + each * Math.min(left, Math.floor((ownedOf(COIN) * SPENT) / price[1]));
}

/** In coins; nothing where they don't reach. */
export function priceOfLack([item, needed]: ItemCount): ItemCount | undefined {
  const offer = offerFor(item);
  if (!offer || needed > withinReach(item, offer)) return undefined;
  const { each, price } = offer;
  return [COIN, price[1] * Math.ceil((needed - ownedOf(item)) / each)];
}

/** One after the other, until one uses up a comrade. */
function stepsOf(hero: FightHeroData, item: number): number[] {
  const { breakLevel, config, star } = hero.heroData;
  const counts: number[] = [];
  const take = (step: typeof starStep, from: number) => {
    for (let at = from; config; at++) {
      const { cost, material } = step(ConfigUtil.getRow, config, hero.heroData, at);
      if (cost?.[0] !== item || (material > 0 && at > from)) return;
      counts.push(cost[1]);
    }
  };
  if (hero.canStarUp(() => true)) take(starStep, star);
  if (hero.canBreak(() => true)) take(breakStep, breakLevel);
  return counts;
}

interface Purchase {
  /** So many of the item are needed together. */
  readonly needed: number;
  /** Those that could not be paid without it. */
  readonly steps: number;
}

/** For all steps of those who fight that can be paid so, the cheapest first. */
export function purchaseForAll(item: number): Purchase {
  const counts = heroes().lineupHeroMap.flatMap(hero => stepsOf(hero, item));
  const sums = counts.sort((a, b) => a - b).map((_, i) => counts.slice(0, i + 1).reduce((a, b) => a + b));
  const within = (most: number) => sums.filter(sum => sum <= most);
  const paid = within(withinReach(item));
  return { needed: paid.at(-1) ?? 0, steps: paid.length - within(ownedOf(item)).length };
}
