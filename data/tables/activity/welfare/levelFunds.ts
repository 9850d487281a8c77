/** The fund that pays for stages of the campaign: something for everybody, and much more for those who have bought it. */
import { COIN, JADE, RECRUIT_TICKET } from '#data/const/items';
import { keyed } from '../../Rows.ts';
import type { ParamRow, TableData } from '../../Tables.ts';
import { CHARGE_TYPE } from '../recharge.ts';

declare module '../../Tables.ts' {
  interface Tables {
    LEVEL_FUNDS_FIG: LevelFundRow;
  }
  interface LevelFundRow extends Row {
    /** To be won. */
    stage: number;
    free: readonly ItemCount[];
    paid: readonly ItemCount[];
  }
}

const PRODUCT = 5001;

const STAGES: Readonly<Record<number, readonly [stage: number, jade: number]>> = {
  1: [10, 150],
  2: [20, 150],
  3: [30, 200],
  4: [45, 200],
  5: [60, 250],
  6: [80, 250],
  7: [100, 300],
  8: [130, 350],
  9: [160, 400],
  10: [200, 500],
  11: [250, 600],
  12: [300, 700],
};

/** What the window sells. */
export const fundParameters = { 5002: { value: [PRODUCT] } } as const satisfies Record<number, ParamRow>;

export const tables = {
  LEVEL_FUNDS_FIG: keyed(STAGES, ([stage, jade], id) => ({
    stage,
    free: [
      id % 2 === 0
        ? ([RECRUIT_TICKET, 1 + Math.floor((id - 1) / 4)] as const)
        : ([COIN, 500 * stage] as const),
    ],
    paid: [
      [JADE, jade],
      [RECRUIT_TICKET, 1 + Math.floor((id - 1) / 4)],
    ] as const,
  })),
  RECHARGE_FIG: { [PRODUCT]: { type: CHARGE_TYPE.LEVEL_FUND, name: '冲关基金', price: 98 } },
} satisfies TableData;
