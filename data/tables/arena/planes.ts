/** The player's own plane: what its levels and stages give to all heroes, and what each stage brings a day. */
import { CRYSTAL, JADE, WAR_MERIT } from '#data/const/items';
import { allRound, numbered, range } from '../Rows.ts';
import type { ItemCount, TableData } from '../Tables.ts';

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by level. */
    CORE_LVUP_FIG: Row & {
      /** On the way to the next level. */
      exp: number;
      /** A row of the attributes. */
      attributes: number;
    };
    CROSS_INVADE_ATTRIBUTE_FIG: Row & { attrs: readonly AttrPair[] };
    /** Keyed by stage, from 0. */
    CORE_STARUP_FIG: Row & {
      attrs: readonly AttrPair[];
      /** Upgrades that lead to the next one; nothing for the last. */
      upgrades?: number;
      rewards: readonly ItemCount[];
    };
  }
}

export const HIGHEST_LEVEL = 50;
export const HIGHEST_STAGE = 5;

const levels = range(1, HIGHEST_LEVEL);
const stages = range(0, HIGHEST_STAGE);

export const tables = {
  CORE_LVUP_FIG: numbered(levels.map(level => ({ exp: 20 + 10 * level, attributes: level }))),
  CROSS_INVADE_ATTRIBUTE_FIG: numbered(levels.map(level => ({ attrs: allRound(6 * level) }))),
  CORE_STARUP_FIG: Object.fromEntries(
    stages.map(stage => [
      stage,
      {
        attrs: stage ? allRound(60 * stage) : [],
        ...(stage < HIGHEST_STAGE && { upgrades: 10 + 15 * stage }),
        rewards: [
          [JADE, 20 + 10 * stage],
          [WAR_MERIT, 30 + 20 * stage],
          [CRYSTAL, 10 + 10 * stage],
        ] satisfies ItemCount[],
      },
    ]),
  ),
} satisfies TableData;
