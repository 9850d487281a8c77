/** The guild battle: its hours, its fields, and what points and ranks are worth. */
import { GUILD_MERIT, JADE, STAR_IRON } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, numbered, range } from '../Rows.ts';
import type { ItemCount, ParamRow, Row, TableData } from '../Tables.ts';

interface WarRewardRow extends Row {
  /** First and last day of the server on which it holds; the first day of all is 1. */
  days: readonly [first: number, last: number];
  rewards: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    /** For the players of these ranks when a battle ends, first and last. */
    CORPS_WAR_REWARD_FIG: WarRewardRow & { rank: readonly [from: number, to: number] };
    /** For points that a player gathers in one battle. */
    CORPS_WAR_SCORE_REWARD_FIG: WarRewardRow & { score: number };
  }
  interface ActivityRow {
    /** 1 to 7 for Monday to Sunday, for what is not there every day. */
    days?: readonly number[];
  }
}

const ALWAYS = [1, 99_999] as const;
const FIELDS = range(1, 6);

export const unionBattleParameters = {
  /** What a second of waiting costs of item 1001 for who stands up at once. */
  [PARAMETER.GUILD_REST_PRICE]: { value: [JADE, 1] },
  /** Seconds until the fallen stand up. */
  [PARAMETER.GUILD_FIGHT_REST]: { value: [60] },
  /** Victories of the guild that open each field. */
  [PARAMETER.GUILD_FIELD_WINS]: {
    value: FIELDS.map(field => [field, [0, 0, 2, 5, 10, 18][field - 1] ?? 0] as const),
  },
  /** Points of each field, for so many seconds there. One victory is worth several minutes of standing. */
  [PARAMETER.GUILD_FIELD_YIELDS]: { value: FIELDS.map(field => [field, 60, 2 + field] as const) },
  /** The fields with their levels, as the map shows them. */
  446: { value: FIELDS.map(field => [field, field] as const) },
} as const satisfies Record<number, ParamRow>;

export const unionBattleHours = {
  days: [1, 2, 3, 4, 5, 6, 7],
  openTimes: [
    [
      [13, 0],
      [13, 30],
    ],
    [
      [21, 0],
      [21, 30],
    ],
  ],
} as const;

const SCORES = [30, 60, 100, 150, 220, 300, 400, 550];
const RANKS: readonly (readonly [from: number, to: number])[] = [
  [1, 1],
  [2, 2],
  [3, 3],
  [4, 4],
  [5, 5],
  [6, 10],
  [11, 20],
  [21, 30],
  [31, 50],
  [51, 100],
];

export const tables = {
  CORPS_WAR_SCORE_REWARD_FIG: numbered(
    SCORES.map((score, i) => ({
      score,
      days: ALWAYS,
      rewards: [
        [GUILD_MERIT, 50 + 25 * i],
        journeyCoins(15 * (i + 1)),
        ...(i % 2 ? [[JADE, 10 * (i + 1)] as const] : []),
      ],
    })),
  ),
  CORPS_WAR_REWARD_FIG: numbered(
    RANKS.map((rank, i) => ({
      rank,
      days: ALWAYS,
      rewards: [
        [JADE, 300 - 30 * i],
        [GUILD_MERIT, 600 - 50 * i],
        [STAR_IRON, 11 - i],
      ],
    })),
  ),
} satisfies TableData;
