/** What the player's own plane gives to all heroes: by its level, and by its stage. */
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

export const planeLevelGains = (read: ReadRow, level: number): readonly AttrPair[] =>
  read('CROSS_INVADE_ATTRIBUTE_FIG', read('CORE_LVUP_FIG', level)?.attributes ?? 0)?.attrs ?? [];

export const planeStageGains = (read: ReadRow, stage: number): readonly AttrPair[] =>
  read('CORE_STARUP_FIG', stage)?.attrs ?? [];
