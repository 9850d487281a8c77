/** How souls grow by devouring, and what their random attributes are worth. Windows and the server count alike. */
import { JADE } from '#data/const/items';
import type { RecordOf } from '#data/messages/Messages';
import type { item as itemRecord } from '#data/messages/Records';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import type { ReadRow } from './heroGrowth.ts';

type Info = RecordOf<typeof itemRecord>['equipInfo'];
/** Its value says how near it is to the best, in ten-thousandths. */
export type SoulLine = Info['enchantAttrs'][number];

/** Value of a random attribute that could not be better. */
export const BEST = 10_000;

/** Souls are not devoured by themselves from this quality on. */
export const PRECIOUS_SOUL = 4;

/** For every random attribute that is to stay. */
const LOCK_PRICE: ItemCount = [JADE, 100];

export const soulLevelRow = (read: ReadRow, itemId: number, level: number) =>
  read('XIANHUN_LEVELUP_FIG', `${itemId}_${level}`);

export interface SoulState {
  readonly level: number;
  /** Towards the next level. */
  readonly exp: number;
}

/** What it is worth to another soul. Food has no levels. */
export function feedExp(read: ReadRow, itemId: number, { level, exp }: SoulState): number {
  const row = soulLevelRow(read, itemId, level);
  return row ? row.feedExp + exp : (read('ITEM', itemId)?.useValues?.[0] ?? 0);
}

/** What has gone into it since it was found. */
export const expEaten = (read: ReadRow, itemId: number, state: SoulState): number =>
  feedExp(read, itemId, state) - feedExp(read, itemId, { level: 1, exp: 0 });

/** Exactly enough takes it to the next level; at the last one, the rest stays unused. */
export function raiseSoul(read: ReadRow, itemId: number, state: SoulState, more: number): SoulState {
  let level = state.level;
  let exp = state.exp + more;
  for (;;) {
    const needed = soulLevelRow(read, itemId, level)?.exp ?? 0;
    if (needed <= 0 || exp < needed || !soulLevelRow(read, itemId, level + 1)) return { level, exp };
    exp -= needed;
    level++;
  }
}

/** Attribute, value, and the best that it could be. */
export function soulLineOf(
  read: ReadRow,
  { randomAttrId, attr }: Pick<SoulLine, 'randomAttrId' | 'attr'>,
): readonly [attr: number, value: number, most: number] {
  const row = read('XIANHUN_REFINE_FIG', randomAttrId);
  if (!row) return [0, 0, 0];
  const [min, max] = row.range;
  return [row.attr[0], Math.ceil(min + ((max - min) * attr.value) / BEST), max];
}

/** What the soul gives by its level, and from some level on in addition. */
export function soulGains(read: ReadRow, itemId: number, level: number): readonly AttrPair[] {
  const { extraAttrLevel = Number.POSITIVE_INFINITY, extraAttrs = [] } =
    read('XIANHUN_INFO_FIG', itemId) ?? {};
  return [
    ...(soulLevelRow(read, itemId, level)?.attrs ?? []),
    ...(level >= extraAttrLevel ? extraAttrs : []),
  ];
}

export function refineCosts(read: ReadRow, itemId: number, locked: number): ItemCount[] {
  const costs = read('XIANHUN_INFO_FIG', itemId)?.refineCost ?? [];
  return [...costs, ...(locked > 0 ? [[LOCK_PRICE[0], LOCK_PRICE[1] * locked] as const] : [])];
}

type SoulSet = RowOf<'XIANHUN_SUIT_FIG'>;

export const reachedOf = ({ level }: Pick<SoulSet, 'level'>, levels: readonly number[]): number =>
  levels.filter(own => own >= level).length;

/** What a hero's souls, which have come to these levels, give together. */
export const soulSetGains = (
  sets: readonly Pick<SoulSet, 'attrs' | 'count' | 'level'>[],
  levels: readonly number[],
): AttrPair[] => sets.filter(set => reachedOf(set, levels) >= set.count).flatMap(({ attrs }) => attrs);
