/** The two festivals of every week. Activities take one of them into their row. */
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount } from '../Tables.ts';

const { GROUP } = ActivityConst;

/**
 * What comes again and again doesn't begin before that day of a server: who has just met the game meets one thing after the other.
 */
export const sinceDay = (first: number) => ({ openDays: [first, 10_000] }) as const;

/** From Friday to Monday. */
export const LANTERN_FAIR = {
  group: GROUP.HOLIDAY_ACTIVITY,
  timeType: 1,
  time: [5, 1],
  ...sinceDay(2),
  theme: 'theme_1',
} as const;

/** On the three days between. */
export const GREAT_FEAST = {
  group: GROUP.COMBINED_ACTIVITY,
  timeType: 1,
  time: [2, 4],
  ...sinceDay(2),
  theme: 'theme_2',
} as const;

/** Rows of rewards, numbered from the activity's own number. */
export const rewardRows = <Cells>(activity: number, rows: readonly Cells[]): Record<number, Cells> =>
  Object.fromEntries(rows.map((row, i) => [activity * 100 + i + 1, row]));

export type Rewards = readonly ItemCount[];
