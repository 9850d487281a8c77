/** What a relic gives to the hero that it stands by. */
import type { ValueOf } from '#data/const/ValueOf';
import type { RecordOf } from '#data/messages/Messages';
import type { relic } from '#data/messages/Records';
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

export type Relic = Pick<
  RecordOf<typeof relic>,
  'id' | 'level' | 'star' | 'starExp' | 'skillLevel' | 'slotBookIds'
>;

/** What requests do with a relic. */
export const RELIC_OP = { WAKE: 0, LEVEL: 1, STAR: 2, SKILL: 3, DRAW: 4, USE_SLOT: 5 } as const;
export type RelicOp = ValueOf<typeof RELIC_OP>;

export const SLOT_STATE = { SEALED: 0, OPEN: 1, GUARDED: 2 } as const;

/** So many points are one step on the way to the next star, and add one share of growth. */
export const STAR_STEP = 100;
/** Windows tell whole steps. */
export const wholeSteps = ({ starExp }: Pick<Relic, 'starExp'>): number => starExp - (starExp % STAR_STEP);

const ALL_BOOSTS = [6, 7, 8, 9, 10];

export const relicLevelRow = (read: ReadRow, id: number, level: number) =>
  read('DEMON_WEAPON_LV_FIG', `${read('DEMON_WEAPON_LIST_FIG', id)?.quality}_${level}`);
export const relicStarRow = (read: ReadRow, id: number, star: number) =>
  read('DEMON_WEAPON_BREACH_FIG', `${id}_${star}`);
export const relicSkillRow = (read: ReadRow, id: number, level: number) =>
  read('DEMON_WEAPON_SKILL_LV_FIG', `${id}_${level}`);

/** Of the relic itself. What its level adds stands in the same order. */
export function relicBaseAttrs(read: ReadRow, { id, level }: Pick<Relic, 'id' | 'level'>): AttrPair[] {
  const added = relicLevelRow(read, id, level)?.attrs ?? [];
  const own = read('DEMON_WEAPON_LIST_FIG', id)?.attrs ?? [];
  return own.map(([attr, value], i) => [attr, value + (added[i]?.[1] ?? 0)]);
}

/** They grow on the way to the next star; at the last one there is no way to go. */
export function relicStarAttrs(
  read: ReadRow,
  { id, star, starExp }: Pick<Relic, 'id' | 'star' | 'starExp'>,
  points = starExp,
): AttrPair[] {
  const { attrs = [], growth = [] } = relicStarRow(read, id, star) ?? {};
  const steps = relicStarRow(read, id, star + 1) ? points / STAR_STEP : 0;
  return attrs.map(([attr, value], i) => [attr, value + (growth[i]?.[1] ?? 0) * steps]);
}

/** Stars strengthen what the relic has, and bring nothing new. */
export function relicAttrs(read: ReadRow, relic: Relic): AttrPair[] {
  const added = new Map(relicStarAttrs(read, relic));
  return relicBaseAttrs(read, relic).map(([attr, value]) => [attr, value + (added.get(attr) ?? 0)]);
}

/** With its skills and its books. */
export function relicGains(read: ReadRow, relic: Relic): AttrPair[] {
  const { bonus = 0, gifts = [] } = relicStarRow(read, relic.id, relic.star) ?? {};
  return [
    ...relicAttrs(read, relic),
    ...ALL_BOOSTS.map((attr): AttrPair => [attr, bonus]),
    ...gifts,
    ...(relicSkillRow(read, relic.id, relic.skillLevel)?.gifts ?? []),
    ...relic.slotBookIds.flatMap(book => read('DEMON_WEAPON_SKILL_FIG', book)?.gifts ?? []),
  ];
}
