/** What the work on things that heroes wear gives them. Client and server count alike, each with its own copy of the tables. */

import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { RecordOf } from '#data/messages/Messages';
import type { item as itemRecord } from '#data/messages/Records';
import type { SlotColumn } from '#data/tables/hero/equipment';
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from './heroGrowth.ts';

type Info = RecordOf<typeof itemRecord>['equipInfo'];
/** Of an item: its levels, and what else has been worked into it. */
export type Worked = Readonly<Pick<Info, 'level' | 'refine' | 'star' | 'train' | 'extraValues'>> & {
  readonly gems: readonly Info['gems'][number][];
};

const { FORGE_OP, GEM_COLUMN } = HeroConst;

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
