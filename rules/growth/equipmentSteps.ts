/** How far pieces of equipment can grow, and what it takes. Windows, their red dots and the server all ask here. */
import { HeroConst } from '#data/const/HeroConst';
import type { ItemCount } from '#data/tables/Tables';
import type { StepCost } from './affordableSteps.ts';
import { CostSum } from './growthCosts.ts';
import type { ReadRow } from './heroGrowth.ts';

/** Levels, refinements, stars, and casting in gold. Gems grow by themselves. */
export type Growth = 'level' | 'refine' | 'star' | 'gold';

const listOf = (cost: ItemCount | undefined): readonly ItemCount[] | undefined => cost && [cost];

const COSTS: Record<Growth, (read: ReadRow, itemId: number, quality: number) => StepCost> = {
  level: (read, _, quality) => from => listOf(read('EQUIP_STRENGTH_FIG', `${quality}_${from}`)?.cost),
  refine: (read, _, quality) => from => read('EQUIP_REFINE_FIG', `${quality}_${from}`)?.cost,
  star: (read, _, quality) => from => listOf(read('EQUIP_CAST_FIG', `${quality}_${from}`)?.cost),
  gold: (read, itemId) => from => listOf(read('EQUIP_CAST_GOLD_FIG', `${itemId}_${from + 1}`)?.cost),
};

export const stepCost = (read: ReadRow, growth: Growth, itemId: number): StepCost =>
  COSTS[growth](read, itemId, read('ITEM', itemId)?.quality ?? 0);

/** `socket` is 1 to 4. */
export function gemCost(read: ReadRow, socket: number): StepCost {
  const column = HeroConst.GEM_COLUMN[socket];
  return from => (column ? listOf(read('EQUIP_GEM_FIG', from)?.[`${column}Cost`]) : undefined);
}

/** Levels of the own character, and of the player. */
export interface Leader {
  readonly hero: number;
  readonly player: number;
}

/** No piece outgrows those who lead the heroes. */
export const capOf = (growth: Growth | 'gem', { hero, player }: Leader): number =>
  ({
    level: hero,
    refine: Math.min(hero, player),
    star: hero,
    gem: player,
    gold: Number.POSITIVE_INFINITY,
  })[growth];

export interface Growing {
  readonly from: number;
  readonly cap: number;
  readonly costOf: StepCost;
}

export interface EvenSteps {
  /** Where each of them has come to. */
  readonly reached: readonly number[];
  readonly costs: readonly ItemCount[];
}

/** Raises whatever has come the least far, the first of equals, until nothing more can be paid for. */
export function evenSteps(all: readonly Growing[], ownedOf: (item: number) => number): EvenSteps {
  const reached = all.map(({ from }) => from);
  const open = new Set(all.keys());
  const sum = new CostSum(ownedOf);
  while (open.size > 0) {
    const next = [...open].reduce((least, i) => ((reached[i] ?? 0) < (reached[least] ?? 0) ? i : least));
    const { cap, costOf } = all[next] as Growing;
    const value = reached[next] ?? 0;
    const cost = value < cap ? costOf(value) : undefined;
    if (cost && sum.add(cost)) reached[next] = value + 1;
    else open.delete(next);
  }
  return { reached, costs: sum.costs };
}
