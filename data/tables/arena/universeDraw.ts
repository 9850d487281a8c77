/** The prize draw of the universe, whose odds players can read. */
import { AWAKENING_LOTUS, CRYSTAL, GREAT_BREAK_STONE, GREAT_STAR_STONE, JADE } from '#data/const/items';
import type { RateList } from '#rules/prices/rateGroups';
import { journeyCoins, journeyInsight, numbered } from '../Rows.ts';
import type { ItemCount, TableData } from '../Tables.ts';
import { DRAW_TICKET } from './universe.ts';

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by draw. */
    TREASURE_PARAM_FIG: DrawRow;
    /**
     * One row for each prize, not for each group: the four groups hold 2, 3, 4 and 3 prizes, which
     * makes 12 rows.
     */
    TREASURE_FIG: DrawRewardRow;
  }
  interface DrawRow extends Row {
    /**
     * The same item as in both costs below, so a change of ticket has to reach all three.
     */
    costItemId: number;
    singleCost: ItemCount;
    tenCost: ItemCount;
    /**
     * A list for each group, led by [-1, rate] and followed by [1, item, count] for each prize;
     * the second group begins [-1, 8], [1, JADE, 100].
     */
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
  [2, [GREAT_STAR_STONE, 1], [GREAT_BREAK_STONE, 1]],
  [8, [JADE, 100], [AWAKENING_LOTUS, 3], [200_806, 3]],
  [30, [AWAKENING_LOTUS, 2], [200_805, 1], [202_312, 3], [CRYSTAL, 50]],
  [60, journeyInsight(120), journeyCoins(60), [202_301, 1]],
];

/**
 * Both tables come from PRIZES, so odds and rewards stay in step. Its order matters, since
 * `sureAfter` counts on the rarest group being first.
 */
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
