/** What has been put into the things that heroes wear. Client and server count alike, each with its own copy of the tables. */

import { CommonConst } from '#core/const/CommonConst';
import { HeroConst } from '#core/const/HeroConst';
import { RED } from '#core/const/qualities';
import type { ValueOf } from '#core/const/ValueOf';
import type { RecordOf } from '#data/messages/Messages';
import type { item as itemRecord } from '#data/messages/Records';
import type { SlotColumn } from '#data/tables/hero/equipment';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { before, sumCosts } from './growthCosts.ts';
import { qualityKeyOf, type ReadRow } from './heroGrowth.ts';

type Info = RecordOf<typeof itemRecord>['equipInfo'];
/** Of an item: its levels, and what else has been worked into it. */
export type Worked = Readonly<Pick<Info, 'level' | 'refine' | 'star' | 'train' | 'extraValues'>> & {
  readonly gems: readonly Info['gems'][number][];
};

const { FORGE_OP, GEM_COLUMN, HERO_ITEM } = HeroConst;

/** As windows and requests count the two kinds of gear. */
export const GEAR_KIND = { ARTIFACT: 1, MOUNT: 2 } as const;
export type GearKind = ValueOf<typeof GEAR_KIND>;

/** `training` is the item of which each training takes one. */
export const GEAR = {
  [GEAR_KIND.ARTIFACT]: {
    own: 'ARTIFACT_FIG',
    level: 'ARTIFACT_STRENGTH_FIG',
    refine: 'ARTIFACT_REFINE_FIG',
    star: 'ARTIFACT_STAR_FIG',
    training: 202_302,
  },
  [GEAR_KIND.MOUNT]: {
    own: 'MOUNT_FIG',
    level: 'MOUNT_STRENGTH_FIG',
    refine: 'MOUNT_REFINE_FIG',
    star: 'MOUNT_STAR_FIG',
    training: 202_301,
  },
} as const;

const FATE_STARS = 1;

export const extraOf = ({ extraValues }: Worked, type: number): number =>
  extraValues.find(extra => extra.type === type)?.value ?? 0;

/** Names the columns of the equipment tables. Slots beyond the third look into the last of them. */
export const slotColumnOf = (slot: number): SlotColumn =>
  CommonConst.SLOT_COLUMN[slot as 1 | 2 | 3 | 4] ?? 'shoes';

/** What a piece of equipment gives by what has been worked into it, before it is cast in gold. */
export function equipmentGains(read: ReadRow, itemId: number, worked: Worked): AttrPair[] {
  const { quality = 0, subType = 0 } = read('ITEM', itemId) ?? {};
  const { level, refine, star, gems } = worked;
  const column = slotColumnOf(subType);
  return [
    read('EQUIP_STRENGTH_FIG', `${quality}_${level}`)?.[column],
    read('EQUIP_REFINE_FIG', `${quality}_${refine}`)?.[column],
    read('EQUIP_CAST_FIG', `${quality}_${star}`)?.[column],
    read('EQUIP_CAST_ON_OUT_WEEL_FIG', `${itemId}_${extraOf(worked, FORGE_OP.FORGE_LV)}`)?.attrs,
    ...gems.map(({ pos, value }) => {
      const gem = GEM_COLUMN[pos];
      return gem ? read('EQUIP_GEM_FIG', value)?.[gem] : undefined;
    }),
  ].flatMap(attrs => attrs ?? []);
}

/** The experience of forging comes back as whole items that give it. */
function forgingItems(read: ReadRow, itemId: number, worked: Worked): ItemCount | undefined {
  const levels = before(extraOf(worked, FORGE_OP.FORGE_LV) + 1);
  const exp = levels.reduce(
    (total, level) => total + (read('EQUIP_CAST_ON_OUT_WEEL_FIG', `${itemId}_${level}`)?.exp ?? 0),
    extraOf(worked, FORGE_OP.FORGE_EXP),
  );
  const count = Math.floor(exp / (read('ITEM', HERO_ITEM)?.useValues?.[0] ?? exp));
  return count > 0 ? [HERO_ITEM, count] : undefined;
}

export function equipmentCosts(read: ReadRow, itemId: number, worked: Worked): ItemCount[] {
  const { quality = 0 } = read('ITEM', itemId) ?? {};
  const { level, refine, star, gems } = worked;
  const gold = quality > RED ? before(extraOf(worked, FORGE_OP.CAST_GOLD) + 1) : [];
  return sumCosts([
    ...before(level).map(from => read('EQUIP_STRENGTH_FIG', `${quality}_${from}`)?.cost),
    ...before(refine).flatMap(from => read('EQUIP_REFINE_FIG', `${quality}_${from}`)?.cost),
    ...gems.flatMap(({ pos, value }) => {
      const column = GEM_COLUMN[pos];
      return column ? before(value).map(from => read('EQUIP_GEM_FIG', from)?.[`${column}Cost`]) : [];
    }),
    ...before(star).map(from => read('EQUIP_CAST_FIG', `${quality}_${from}`)?.cost),
    ...gold.map(to => read('EQUIP_CAST_GOLD_FIG', `${itemId}_${to}`)?.cost),
    quality > RED ? forgingItems(read, itemId, worked) : undefined,
  ]);
}

/** Of a fate star, kind 1, or of a talisman with the one that was put into it. */
export function charmCosts(read: ReadRow, itemId: number, worked: Worked, kind: number): ItemCount[] {
  const { quality = 0 } = read('ITEM', itemId) ?? {};
  const table = kind === FATE_STARS ? 'LIFE_STAR_LVEXP_FIG' : 'CIMELIA_LVUP_FIG';
  const inlay = extraOf(worked, FORGE_OP.TALISMAN_INLAY);
  return sumCosts([
    ...before(worked.level, 1).flatMap(from => read(table, `${quality}_${from}`)?.cost),
    inlay > 0 ? [inlay, 1] : undefined,
  ]);
}

export function gearCosts(read: ReadRow, itemId: number, worked: Worked, kind: GearKind): ItemCount[] {
  const tables = GEAR[kind];
  const key = `${qualityKeyOf(read('ITEM', itemId)?.quality ?? 0)}Cost` as const;
  const { level, refine, star, train } = worked;
  return sumCosts([
    ...before(level).flatMap(from => read(tables.level, from)?.[key]),
    ...before(refine).flatMap(from => read(tables.refine, from)?.[key]),
    ...before(star).map((from): ItemCount => [itemId, read(tables.star, from)?.[key] ?? 1]),
    train > 0 ? [tables.training, train] : undefined,
  ]);
}
