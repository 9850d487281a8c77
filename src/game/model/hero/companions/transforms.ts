/** What windows ask of the shapes that the own character can take. */

import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CommonConst } from '#data/const/CommonConst';
import type { HeroRow, RowOf } from '#data/tables/Tables';
import { type TransformRecord, transformLevelCost, transformStarCost } from '#rules/gains/transformGains';
import { byKeys } from '../../package/byKeys.ts';

export interface TransformEntry {
  readonly id: number;
  readonly quality: number;
  /** Whose shape it is. */
  readonly heroRow: HeroRow;
  /** The figure that whoever wears it gets. */
  readonly model: number;
  readonly active: boolean;
}

/** Those that the player has, or those that are lacking. */
export interface TransformGroup {
  readonly active: boolean;
  readonly entries: readonly TransformEntry[];
}

export interface TransformSuit {
  readonly id: number;
  readonly name: string;
  readonly bonus: RowOf<'HERO_HUASHEN_SUIT'>['attrs'];
  readonly members: readonly number[];
  readonly active: boolean;
}

const rowsOf = <Name extends 'HERO_HUASHEN' | 'HERO_HUASHEN_SUIT'>(name: Name) =>
  Object.entries(ConfigUtil.getTable(name) ?? {}).map(
    ([key, row]) => [Number(key), row as RowOf<Name>] as const,
  );

const greatestFirst = byKeys<TransformEntry>(({ quality }) => -quality);

/** Tabs stand for peoples; the first one holds all. */
export const transformTabs = CommonConst.SLOT_COLUMN_B;

export function transformGroups(records: readonly TransformRecord[], tab: number): TransformGroup[] {
  const entries = rowsOf('HERO_HUASHEN').flatMap(([id, { hero, model }]): TransformEntry[] => {
    const heroRow = ConfigUtil.getHero(hero);
    if (!heroRow || (tab > 0 && heroRow.camp !== tab)) return [];
    return [
      { id, quality: heroRow.quality, heroRow, model, active: records.some(record => record.id === id) },
    ];
  });
  return [true, false]
    .map(active => ({
      active,
      entries: entries.filter(entry => entry.active === active).sort(greatestFirst),
    }))
    .filter(group => group.entries.length > 0);
}

/** Suits that can be woken come first, then the others, and those that are awake at the end. */
export function transformSuits(
  records: readonly TransformRecord[],
  awake: readonly number[],
): TransformSuit[] {
  const suits = rowsOf('HERO_HUASHEN_SUIT').map(([id, { attrs: bonus, name, transforms: members }]) => ({
    id,
    name,
    bonus,
    members,
    active: awake.includes(id),
  }));
  return suits.sort(
    byKeys(
      suit => Number(suit.active),
      suit => -Number(isWhole(records, suit)),
    ),
  );
}

export const isWhole = (records: readonly TransformRecord[], { members }: Pick<TransformSuit, 'members'>) =>
  members.every(id => records.some(record => record.id === id));

/** Whether the player can pay for what comes next: waking it, a level, a star. */
export function transformNotices(id: number, record: TransformRecord | undefined) {
  const { cost } = ConfigUtil.getRow('HERO_HUASHEN', id) ?? {};
  const level = record && transformLevelCost(ConfigUtil.getRow, id, record.level);
  const star = record && transformStarCost(ConfigUtil.getRow, id, record.star);
  const canPay = (price: typeof cost) => price !== undefined && items().hasAllCosts(price);
  return { wake: !record && canPay(cost), level: canPay(level), star: canPay(star) };
}
