/** The fund that pays for stages of the campaign: something for everybody, and much more for those who have bought it. */
import { COIN, JADE, RECRUIT_TICKET } from '#data/const/items';
import { numbered } from '../../Rows.ts';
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

const STAGES: readonly (readonly [stage: number, jade: number])[] = [
  [10, 150],
  [20, 150],
  [30, 200],
  [45, 200],
  [60, 250],
  [80, 250],
  [100, 300],
  [130, 350],
  [160, 400],
  [200, 500],
  [250, 600],
  [300, 700],
];

/** What the window sells. */
export const fundParameters = { 5002: { value: [PRODUCT] } } as const satisfies Record<number, ParamRow>;

export const tables = {
  LEVEL_FUNDS_FIG: numbered(
    STAGES.map(([stage, jade], index) => ({
      stage,
      free: [
        index % 2 ? ([RECRUIT_TICKET, 1 + Math.floor(index / 4)] as const) : ([COIN, 500 * stage] as const),
      ],
      paid: [
        [JADE, jade],
        [RECRUIT_TICKET, 1 + Math.floor(index / 4)],
      ] as const,
    })),
  ),
  RECHARGE_FIG: { [PRODUCT]: { type: CHARGE_TYPE.LEVEL_FUND, name: '冲关基金', price: 98 } },
} satisfies TableData;
