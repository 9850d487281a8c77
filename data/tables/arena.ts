/** What the places of the arena are worth every day. */
import type { RankRewardRow, TableData } from './Tables.ts';

/** The last place of each range. */
const RANGES = [1, 2, 3, 10, 50, 100, 500, 1000, 2000, 5000];

export const tables = {
  ARENA_RANK_FIG: Object.fromEntries(
    RANGES.map((last, i): [number, RankRewardRow] => [
      i + 1,
      {
        rank: [(RANGES[i - 1] ?? 0) + 1, last],
        rewards: [
          [1001, 50 * (RANGES.length - i)],
          [1009, 400 * (RANGES.length - i)],
        ],
      },
    ]),
  ),
} satisfies TableData;
