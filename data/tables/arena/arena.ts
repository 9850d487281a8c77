/** What the places of the arena are worth every day. */
import { PARAMETER } from '#data/const/parameters';
import type { ParamRow, RankRewardRow, TableData } from '../Tables.ts';

/** What the arenas may bring, as their hub shows it, and their prices and hours. */
export const arenaParameters = {
  /** When the season of the sky arena is paid: the day, 1 to 7, and the seconds of it. */
  [PARAMETER.SKY_SEASON_END]: { value: [7, 79_200] },
  /** When the places of the arena are paid, in seconds of the day. */
  [PARAMETER.ARENA_PAID_AT]: { value: [75_600] },
  /** What one more challenge costs. */
  [PARAMETER.ARENA_FIGHT_PRICE]: { value: [1001, 20] },
  1859: { value: [1001, 1005, 200_229] },
  1860: { value: [1037, 1001, 200_804] },
  1861: { value: [1007, 1001, 200_804] },
  1862: { value: [1009, 1001] },
} as const satisfies Record<number, ParamRow>;

/** The last place of each range. */
const RANGES = [1, 2, 3, 10, 50, 100, 500, 1000, 2000, 5000];

export const tables = {
  ARENA_RANK_FIG: Object.fromEntries(
    RANGES.map((last, i): [number, RankRewardRow] => [
      i + 1,
      {
        rank: [(RANGES[i - 1] ?? 0) + 1, last],
        rewards: [
          [1001, 10 * (RANGES.length - i)],
          [200_229, i < 4 ? 2 : 1],
          [1009, 100 * Math.round(50 * 0.8 ** i)],
        ],
      },
    ]),
  ),
} satisfies TableData;
