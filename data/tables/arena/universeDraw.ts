/** The prize draw of the universe, whose odds players can read. */
import type { RateList } from '#game/model/common/rateGroups';
import { numbered } from '../Rows.ts';
import type { ItemCount, TableData } from '../Tables.ts';
import { DRAW_TICKET } from './universe.ts';

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by draw. */
    TREASURE_PARAM_FIG: DrawRow;
    TREASURE_FIG: DrawRewardRow;
  }
  interface DrawRow extends Row {
    costItemId: number;
    singleCost: ItemCount;
    tenCost: ItemCount;
    rates: RateList;
    /** So many draws at the latest bring something of the first group. */
    sureAfter: number;
  }
  interface DrawRewardRow extends Row {
    drawId: number;
    rewards: readonly ItemCount[];
  }
}

export const UNIVERSE_DRAW = 1;

/** From the rarest on. */
const PRIZES: readonly (readonly [rate: number, ...prizes: ItemCount[]])[] = [
  [2, [340_004, 1], [350_004, 1]],
  [8, [1001, 300], [340_003, 1], [350_003, 1]],
  [30, [200_804, 5], [200_805, 3], [202_312, 4], [210_238, 60]],
  [60, [1004, 80_000], [1002, 150_000], [202_301, 3]],
];

export const tables = {
  TREASURE_PARAM_FIG: {
    [UNIVERSE_DRAW]: {
      costItemId: DRAW_TICKET,
      singleCost: [DRAW_TICKET, 1],
      tenCost: [DRAW_TICKET, 10],
      sureAfter: 50,
      rates: PRIZES.map(([rate, ...prizes]) => [
        [-1, rate] as const,
        ...prizes.map(([item, count]) => [1, item, count] as const),
      ]),
    },
  },
  TREASURE_FIG: numbered(
    PRIZES.flatMap(([, ...prizes]) => prizes.map(prize => ({ drawId: UNIVERSE_DRAW, rewards: [prize] }))),
  ),
} satisfies TableData;
