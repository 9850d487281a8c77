/** Makes rows that follow a rule. */
import { HeroConst } from '#data/const/HeroConst';
import { JOURNEY_COINS, JOURNEY_INSIGHT } from '#data/const/items';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import type { HeroIcon, ItemIcon } from '../../art/itemIcons.ts';
import type { AttrPair, ItemCount, ItemRow, RankRewardRow } from './Tables.ts';

const { ATTR } = HeroConst;

/** The whole numbers from the first to the last. */
export const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Of rows that have their key in front. */
export const keysOf = (all: Readonly<Record<number, unknown>>): number[] => Object.keys(all).map(Number);

/** A row for each, under its key. With `from` the key follows from it: 362,003 from 362,000 and 3. */
export const keyed = <Its, Cells>(
  all: Readonly<Record<number, Its>>,
  row: (its: Its, key: number) => Cells,
  from = 0,
): Record<number, Cells> =>
  Object.fromEntries(keysOf(all).map(key => [from + key, row(all[key] as Its, from + key)]));

/**
 * Keys count from 1: for levels and ranks, and for what no save knows. A new row between others takes the key of the next one,
 * and all behind it move on.
 */
export const numbered = <Cells>(rows: readonly Cells[]): Record<number, Cells> =>
  Object.fromEntries(rows.map((row, i) => [i + 1, row]));

/** What players read behind a `?`: each line is a rule of its own. */
export const rule = (...lines: string[]): { content: string } => ({ content: lines.join('|') });

/** Stands out in such a line. */
export const key = (text: string): string => `<font color="#a34a0e">${text}</font>`;

/** Keyed by a group and a level. */
export const byLevel = <Cells>(
  groups: readonly number[],
  levels: readonly number[],
  row: (group: number, level: number) => Cells,
): Record<string, Cells> =>
  Object.fromEntries(
    groups.flatMap(group => levels.map((level): [string, Cells] => [`${group}_${level}`, row(group, level)])),
  );

/** All rows of a table that several features add to. No two of them may have the same key. */
export function together<Cells>(...parts: readonly Readonly<Record<number, Cells>>[]): Record<number, Cells> {
  const all: Record<number, Cells> = {};
  for (const part of parts) {
    for (const [key, row] of Object.entries(part)) {
      if (key in all) throw new Error(`Two rows have the key ${key}`);
      all[Number(key)] = row;
    }
  }
  return all;
}

/** Of a board: the places from one to another, and what they bring. */
export const places = (
  from: number,
  to: number,
  ...rewards: ItemCount[]
): Pick<RankRewardRow, 'rank' | 'rewards'> => ({
  rank: [from, to],
  rewards,
});

/** So many times as much of each attribute. */
export const times = (attrs: readonly AttrPair[], factor: number): AttrPair[] =>
  attrs.map(([attr, value]) => [attr, Math.round(value * factor)]);

/** What so many steps give together, in the gain of the first: each gives more than the one before, as each costs more. */
export const growing = (steps: number): number => (steps * (steps + 19)) / 20;

/** As much of both kinds; likewise `defence`. */
export const attack = (value: number): AttrPair[] => [
  [ATTR.ATT_P, value],
  [ATTR.ATT_M, value],
];
export const defence = (value: number): AttrPair[] => [
  [ATTR.DEF_P, value],
  [ATTR.DEF_M, value],
];
export const health = (value: number): AttrPair[] => [[ATTR.HP, value]];

/** Both attacks, both defences and health, about as heroes have them. */
export const allRound = (share: number): AttrPair[] => [
  ...attack(10 * share),
  ...defence(5 * share),
  ...health(100 * share),
];

/** Rows of the item table, for things of one type. */
export const itemsOf =
  (type: ItemRow['type'], bagKind: BagKind) =>
  (
    name: string,
    quality: number,
    icon: ItemIcon | HeroIcon | number,
    description: string,
    more: Partial<ItemRow> = {},
  ): ItemRow => ({
    name,
    type,
    bagKind,
    quality,
    icon,
    description,
    ...more,
  });

export const prop = itemsOf(PackageConst.ITEM_TYPE.TYPE_PROP, PackageConst.BAG_KIND.TYPE_PROP);

/** Things that come with the same chance: that chance in per cent after -1, then each thing after its kind. */
export type OddsGroup = readonly (
  | readonly [-1, rate: number]
  | readonly [kind: number, item: number, count: number]
)[];

const PROP = 1;
export const oddsGroup = (rate: number, things: readonly ItemCount[]): OddsGroup => [
  [-1, rate],
  ...things.map(([item, count]) => [PROP, item, count] as const),
];

/** Rewards of coins and insight are as many as heroes earn in so many minutes on their way when the player gets them. */
export const journeyCoins = (minutes: number): ItemCount => [JOURNEY_COINS, minutes];
export const journeyInsight = (minutes: number): ItemCount => [JOURNEY_INSIGHT, minutes];
