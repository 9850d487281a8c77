/** Where divine weapons and mounts differ in what windows show of them and ask for them. */

import { heroCtrl } from '#core/features';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { ArtifactData } from '#game/model/hero/worn/ArtifactData';
import { GEAR, type Gear } from '#game/model/hero/worn/gear';
import { MountData } from '#game/model/hero/worn/MountData';
import type { GearAct } from '#rules/growth/gearSteps';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';

/**
 * Holds one row for each kind of gear, laid over the shared row in `GEAR`, so windows look up
 * pictures, names, window ids and requests by kind instead of branching. Both rows carry the same
 * fields, and `satisfies` makes sure that no kind is left out while the exact types stay.
 */
const { SC_ARTIFACT_UPDATE, SC_MOUNT_UPDATE } = ServerConst.MESSAGE_ID;
const { RIDES, SHENGBING } = SystemConst.FEATURE_ID;

export const GEAR_KINDS = {
  [GEAR_KIND.ARTIFACT]: {
    ...GEAR[GEAR_KIND.ARTIFACT],
    feature: SHENGBING,
    /** What belongs into the empty slot. */
    place: 'icon_halberd_png',
    /** Before the names of those that heroes wear. */
    title: '神兵·',
    ground: 'bg_armoury_png',
    picker: 'SHENBING_SELECT_SCROLL',
    totals: 'SHENBING_TOTAL_POP',
    target: HeroConst.FIND_KIND.SQ,
    answer: SC_ARTIFACT_UPDATE,
    // Typed as the common `Gear`, so callers treat both kinds alike.
    create: (): Gear => new ArtifactData(),
    // `id` is a uid or, for growth, the 1 that the normal home passes; `key` is the hero's
    // `gearKey`.
    act: (id: number, key: number, act: GearAct) => heroCtrl().sendArtifactTrain(id, key, act),
    reset: (uid: number) => heroCtrl().sendArtifactReset(uid),
  },
  [GEAR_KIND.MOUNT]: {
    ...GEAR[GEAR_KIND.MOUNT],
    feature: RIDES,
    place: 'icon_saddle_png',
    title: '',
    ground: 'bg_stable_png',
    picker: 'MOUNT_SELECT_SCROLL',
    totals: 'MOUNT_TOTAL_PRO',
    target: HeroConst.FIND_KIND.ZQ,
    answer: SC_MOUNT_UPDATE,
    create: (): Gear => new MountData(),
    act: (id: number, key: number, act: GearAct) => heroCtrl().sendMountTrain(id, key, act),
    // Takes the uid alone, without a wearer.
    reset: (uid: number) => heroCtrl().sendMountReset(uid),
  },
} as const satisfies Record<GearKind, unknown>;
