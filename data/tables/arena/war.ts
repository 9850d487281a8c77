/** The war across the servers: what places of players and camps bring, and every single fight. */
import { AWAKENING_LOTUS, JADE, WAR_MERIT } from '#data/const/items';
import { numbered } from '../Rows.ts';
import type { ItemCount, RankRewardRow, TableData } from '../Tables.ts';

interface WarRewardRow extends RankRewardRow {
  /** 1 for players, 2 for camps. */
  kind: 1 | 2;
  /** For each fight, won and lost: the same in all rows. */
  victory: readonly ItemCount[];
  defeat: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    ARENA_CROSS_WARD_REWARD: WarRewardRow;
  }
}

const fights = { victory: [[WAR_MERIT, 30]], defeat: [[WAR_MERIT, 12]] } as const;

/** −1 for no end. */
const PLAYERS = [
  [1, 1, 2000],
  [2, 2, 1700],
  [3, 3, 1500],
  [4, 10, 1200],
  [11, 20, 1000],
  [21, 50, 800],
  [51, 100, 600],
  [101, 200, 400],
  [201, -1, 200],
] as const;
const CAMPS = [800, 500, 300];

export const tables = {
  ARENA_CROSS_WARD_REWARD: numbered<Omit<WarRewardRow, 'id'>>([
    ...PLAYERS.map(([from, to, merit]) => ({
      kind: 1 as const,
      rank: [from, to] as const,
      ...fights,
      rewards: [
        [WAR_MERIT, merit] as const,
        [JADE, merit / 4] as const,
        [AWAKENING_LOTUS, Math.ceil(merit / 200)] as const,
      ],
    })),
    ...CAMPS.map((merit, i) => ({
      kind: 2 as const,
      rank: [i + 1, i + 1] as const,
      ...fights,
      rewards: [[WAR_MERIT, merit] as const, [JADE, merit / 5] as const],
    })),
  ]),
} satisfies TableData;
