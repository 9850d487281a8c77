/** Rewards for buying one product or another, and what their tokens are exchanged for. */
import { ActivityConst } from '#core/const/ActivityConst';
import {
  COIN,
  FINE_BREAK_STONE,
  FINE_STAR_STONE,
  HERO_EXP,
  JADE,
  RARE_BREAK_STONE,
  RARE_STAR_STONE,
  RECRUIT_TICKET,
  STAR_IRON,
} from '#core/const/items';
import type { ItemCount, TableData } from '../../Tables.ts';

declare module '../../Tables.ts' {
  interface Tables {
    SINGLERECHARGE_FIG: SingleRechargeRow;
    EXCHANGEACT_FIG: TokenExchangeRow;
  }
  interface SingleRechargeRow extends Row {
    activity: number;
    /** The product that has to be bought. */
    recharge: number;
    /** `{1}` stands for its price. */
    description: string;
    altDescription?: string;
    rewards: readonly ItemCount[];
    /** Only one reward of a group is given; the player chooses which. */
    group: number;
  }
  interface TokenExchangeRow extends Row {
    activity: number;
    cost: readonly ItemCount[];
    prizes: readonly ItemCount[];
    /** -1 for no limit. */
    limit: number;
    /** Lower ones come first. */
    sort?: number;
  }
}

const { GROUP, KIND, TAB } = ActivityConst;
const [SINGLE, EXCHANGE] = [21_005, 21_006];
const [WHEEL_TICKET, TOKEN] = [200_919, 200_920];

/** By product: one reward, or several to choose from. */
const SINGLE_REWARDS: readonly (readonly [product: number, ...choices: (readonly ItemCount[])[]])[] = [
  [
    1,
    [
      [TOKEN, 6],
      [COIN, 50_000],
    ],
  ],
  [
    2,
    [
      [TOKEN, 30],
      [RECRUIT_TICKET, 3],
    ],
    [
      [TOKEN, 30],
      [HERO_EXP, 60_000],
    ],
  ],
  [
    3,
    [
      [TOKEN, 68],
      [RECRUIT_TICKET, 6],
    ],
    [
      [TOKEN, 68],
      [STAR_IRON, 60],
    ],
  ],
  [
    4,
    [
      [TOKEN, 128],
      [FINE_STAR_STONE, 6],
    ],
    [
      [TOKEN, 128],
      [FINE_BREAK_STONE, 6],
    ],
  ],
  [
    6,
    [
      [TOKEN, 328],
      [FINE_STAR_STONE, 16],
    ],
    [
      [TOKEN, 328],
      [FINE_BREAK_STONE, 16],
    ],
    [
      [TOKEN, 328],
      [RECRUIT_TICKET, 40],
    ],
  ],
  [
    7,
    [
      [TOKEN, 648],
      [RARE_STAR_STONE, 8],
    ],
    [
      [TOKEN, 648],
      [RARE_BREAK_STONE, 8],
    ],
  ],
];

const singleRows = SINGLE_REWARDS.flatMap(([recharge, ...choices]) =>
  choices.map((rewards, i) => [
    SINGLE * 100 + recharge * 10 + i,
    { activity: SINGLE, recharge, description: '单笔充值{1}元可领取', rewards, group: recharge },
  ]),
);

const GOODS: readonly (readonly [prize: ItemCount, limit: number, ...cost: ItemCount[]])[] = [
  [[RARE_BREAK_STONE, 1], 3, [TOKEN, 120]],
  [[RARE_STAR_STONE, 1], 3, [TOKEN, 120]],
  [[WHEEL_TICKET, 1], 10, [TOKEN, 30]],
  [[FINE_BREAK_STONE, 1], 10, [TOKEN, 25]],
  [[RECRUIT_TICKET, 1], 20, [TOKEN, 5], [JADE, 20]],
  [[COIN, 10_000], -1, [TOKEN, 1]],
];

const shown = {
  group: GROUP.LIMIT_ACTIVITY,
  listed: 1,
  showType: TAB.EXCHANGE_GIFTS_TYPE,
  timeType: 1,
  time: [1, 7],
} as const;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [SINGLE]: {
      ...shown,
      name: '单笔充值',
      description:
        '购买指定金额的仙玉，即可领取对应奖励，每档一次。\n奖励可以更换的，请在领取之前选好。\n未领取的奖励会随信奉上。',
      kind: KIND.SINGLE_RECHARGE_TYPE,
      theme: 'single_recharge',
      weight: 66,
    },
    [EXCHANGE]: {
      ...shown,
      name: '福缘兑换',
      description: '用福缘签兑换心仪的物品。\n福缘签由单笔充值获得，活动结束后仍可留待下次使用。',
      kind: KIND.EXCHANGE_TYPE,
      theme: 'exchange',
      weight: 65,
    },
  },
  SINGLERECHARGE_FIG: Object.fromEntries(singleRows),
  EXCHANGEACT_FIG: Object.fromEntries(
    GOODS.map(([prize, limit, ...cost], i) => [
      EXCHANGE * 100 + i + 1,
      { activity: EXCHANGE, cost, prizes: [prize], limit, sort: i + 1 },
    ]),
  ),
} satisfies TableData;
