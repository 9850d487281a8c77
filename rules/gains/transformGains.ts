/** What other shapes give to whoever wears them and to all heroes, and what their next steps take. */
import { RED } from '#data/const/qualities';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { Reply } from '../../src/game/model/Reply.ts';
import { type AttrValues, addAttrs, pairsOf } from '../growth/attrValues.ts';
import { before, sumCosts } from '../growth/growthCosts.ts';
import type { ReadRow } from '../growth/heroGrowth.ts';

export type TransformRecord = Reply<'SC_GET_HUASHEN_INFO'>['transforms'][number];

export const transformLevelRow = (read: ReadRow, id: number, level: number) =>
  read('HERO_HUASHEN_LEVEL', `${read('HERO_HUASHEN', id)?.levelGroup}_${level}`);
export const transformStarRow = (read: ReadRow, id: number, star: number) =>
  read('HERO_HUASHEN_STAR', `${id}_${star}`);

export const hasStars = (read: ReadRow, id: number): boolean =>
  (read('HERO', read('HERO_HUASHEN', id)?.hero ?? 0)?.quality ?? 0) >= RED;

/** What the step from there takes; nothing at the end of the way. */
export const transformLevelCost = (read: ReadRow, id: number, from: number) =>
  transformLevelRow(read, id, from + 1)?.cost;
export const transformStarCost = (read: ReadRow, id: number, from: number) =>
  hasStars(read, id) ? transformStarRow(read, id, from + 1)?.cost : undefined;

/** All that it has been given since it was woken. */
export const transformCosts = (read: ReadRow, { id, level, star }: TransformRecord): ItemCount[] =>
  sumCosts([
    ...before(level).flatMap(from => transformLevelCost(read, id, from) ?? []),
    ...before(star).flatMap(from => transformStarCost(read, id, from) ?? []),
  ]);

/** What all heroes gain by a shape. */
export function ownedGains(read: ReadRow, { id, star }: Pick<TransformRecord, 'id' | 'star'>): AttrPair[] {
  const attrs: AttrValues = [];
  addAttrs(attrs, read('HERO_HUASHEN', id)?.attrs);
  if (star > 0) addAttrs(attrs, transformStarRow(read, id, star)?.attrs);
  return pairsOf(attrs);
}

export const suitGains = (read: ReadRow, suits: readonly number[]): AttrPair[] =>
  suits.flatMap(suit => read('HERO_HUASHEN_SUIT', suit)?.attrs ?? []);

/** What the hero in that shape gains besides. */
export function wornGains(read: ReadRow, { id, level, star }: TransformRecord): AttrPair[] {
  const reached = read('HERO_HUASHEN', id)?.milestones.filter(milestone => level >= milestone.level) ?? [];
  return [
    ...(transformLevelRow(read, id, level)?.attrs ?? []),
    ...(transformStarRow(read, id, star)?.boosts ?? []),
    ...reached.flatMap(({ attrs }) => attrs),
  ];
}
