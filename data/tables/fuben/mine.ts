/** The stations of the mine: how many can hold them, what they give, and what it takes to get there. */
import { SPIRIT_WATER, STAR_IRON } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins } from '../Rows.ts';
import type { ItemCount, ParamRow, Row, TableData } from '../Tables.ts';

interface MineStationConfig extends Row {
  name: string;
  /** 3 for the peak, 1 for the lowest. */
  tier: number;
  /** Among those of its tier. */
  order: number;
  /** How many can hold it. */
  capacity: number;
  /** An hour. */
  outputs: readonly ItemCount[];
  /** Percent more for members of the guild that holds it, and further ones when nobody else is there. */
  ownGuildBonus: number;
  fullGuildBonus: number;
  /** Percent less when it is full. */
  crowdPenalty: number;
  /** Of item 1023 that a player must have, and of item 1025 that is paid. */
  requiredStoneA: number;
  occupyPrice: number;
}

declare module '../Tables.ts' {
  interface Tables {
    LODE_FIG: MineStationConfig;
  }
}

const station = (
  name: string,
  tier: number,
  order: number,
  capacity: number,
  worth: number,
): Omit<MineStationConfig, 'id'> => ({
  name,
  tier,
  order,
  capacity,
  outputs: [journeyCoins(6 * worth), [STAR_IRON, worth], [SPIRIT_WATER, 200 * worth]],
  ownGuildBonus: 10,
  fullGuildBonus: 10,
  crowdPenalty: 10,
  requiredStoneA: 10 * tier,
  occupyPrice: 10 * worth,
});

/** Most of items 1024, 1023 and 1025, and what one of each costs. */
export const mineParameters = {
  1608: { value: [200] },
  1609: { value: [10] },
  [PARAMETER.MOST_VIGOUR]: { value: [100] },
  /** Paid with item 1025. */
  1613: { value: [2] },
  /** Paid with item 1001, as the next one. */
  1614: { value: [1] },
  1619: { value: [20] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  LODE_FIG: {
    1: station('灵脉主峰', 3, 1, 3, 6),
    2: station('青龙脉', 2, 1, 5, 4),
    3: station('中央灵脉', 1, 2, 10, 1),
    4: station('白虎脉', 2, 2, 5, 4),
    5: station('碧水脉', 1, 1, 8, 2),
    6: station('赤炎脉', 1, 3, 8, 2),
    7: station('玄土脉', 1, 4, 8, 2),
    8: station('庚金脉', 1, 5, 8, 2),
    9: station('乙木脉', 1, 6, 8, 2),
  },
} satisfies TableData;
