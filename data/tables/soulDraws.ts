/** Prayers for souls: with luck the next one reaches a higher tier, where better things answer. */
import type { ItemCount, TableData } from './Tables.ts';

/** Keyed by tier, 1 to 4. */
interface SoulDrawRow {
  id?: number | string;
  /** A ticket stands in for it. */
  cost: ItemCount;
  /** One of them is drawn. */
  rewards: readonly ItemCount[];
  /** In per cent, that the next prayer is one tier higher; else it begins anew. */
  rise: number;
}

declare module './Tables.ts' {
  interface Tables {
    XIANHUN_GET_FIG: SoulDrawRow;
  }
}

const COIN = 1002;
const SOUL_JADE = 390_999;
const DRAGON = 345_001;
const PHOENIX = 345_002;

export const tables = {
  XIANHUN_GET_FIG: {
    1: { cost: [COIN, 20_000], rise: 60, rewards: [[SOUL_JADE, 1]] },
    2: { cost: [COIN, 40_000], rise: 50, rewards: [[SOUL_JADE, 3]] },
    3: { cost: [COIN, 60_000], rise: 40, rewards: [[SOUL_JADE, 8]] },
    4: {
      ...{ cost: [COIN, 80_000], rise: 0 },
      rewards: [
        [DRAGON, 1],
        [PHOENIX, 1],
      ],
    },
  },
} satisfies TableData;
