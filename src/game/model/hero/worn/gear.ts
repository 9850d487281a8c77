/** Divine weapons and mounts: where the player has them. */

import { heroes, items } from '#core/features';
import { PackageConst } from '#data/const/PackageConst';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';
import type { BagPropItemData } from '../../package/BagPropItemData.ts';
import type { FightHeroData } from '../FightHeroData.ts';
import type { ArtifactData } from './ArtifactData.ts';
import type { MountData } from './MountData.ts';

/**
 * Lets callers treat both kinds of gear alike: they look up a kind in `GEAR` and get its name, its
 * item type and two ways to find pieces. One lists what lies in the bag; the other takes a hero's
 * `gearKey` and gives the piece worn there, or undefined.
 */
export type Gear = ArtifactData | MountData;

/**
 * `satisfies` demands an entry for every `GearKind`.
 */
export const GEAR = {
  [GEAR_KIND.ARTIFACT]: {
    name: '神兵',
    type: PackageConst.ITEM_TYPE.TYPE_SHENBING,
    inBag: (): BagPropItemData[] => items().listExtEquipA(),
    wornBy: ({ gearKey }: FightHeroData): Gear | undefined => heroes().getArtifactAt(gearKey),
  },
  [GEAR_KIND.MOUNT]: {
    name: '坐骑',
    type: PackageConst.ITEM_TYPE.TYPE_RIDE,
    inBag: (): BagPropItemData[] => items().listExtEquipB(),
    wornBy: ({ gearKey }: FightHeroData): Gear | undefined => heroes().getMountAt(gearKey),
  },
} as const satisfies Record<GearKind, unknown>;

export const noneInBag = (kind: GearKind): string => `背包中没有${GEAR[kind].name}`;
