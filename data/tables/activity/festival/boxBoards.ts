/** Boards of covered boxes, opened one after the other during the feast, and the rewards on the way through them. */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { journeyCoins, journeyInsight } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { GREAT_FEAST, type Rewards, rewardRows } from '../Festivals.ts';

declare module '../../Tables.ts' {
  interface Tables {
    BLIND_BOX_BASE_FIG: BoxBoardRow;
    BLIND_BOX_FIG: BoxRow;
    /** What lies behind the boards, in groups. */
    BLIND_BOX_BIG_FIG: PositionedRewardRow;
    SKY_LIGHT_FIG: ProgressRow;
  }
  interface BoxBoardRow extends Row {
    activity: number;
    round: number;
    /** Of opening a box. */
    cost: ItemCount;
  }
  interface BoxRow extends Row {
    activity: number;
    round: number;
    /** 1 for those that lie on the board. */
    kind: number;
    index: number;
    rewards: readonly ItemCount[];
  }
  interface PositionedRewardRow extends Row {
    activity: number;
    rewards: readonly ItemCount[];
    position: readonly [group: number, index: number];
    rare: number;
    /** 1: only for those who have paid. */
    pass: number;
  }
  interface ProgressRow extends Row {
    activity: number;
    order: number;
    need: number;
    rewards: readonly ItemCount[];
  }
}

const BOARDS = 27_109;
const ON_BOARD = 1;

const many = (count: number, thing: ItemCount): ItemCount[] => Array.from({ length: count }, () => thing);

/** A box each: later boards hold more, and ask for more. */
const boardOf = (round: number): readonly ItemCount[] => [
  [JADE, 288 * round],
  [GREAT_STAR_STONE, round],
  [GREAT_BREAK_STONE, round],
  [RECRUIT_TICKET, 2 + round],
  ...many(4, [RECRUIT_TICKET, 1]),
  ...many(4, [STAR_IRON, 6 * round]),
  ...many(4, [REFINE_STONE, 8 * round]),
  ...many(4, journeyCoins(60 * round)),
  ...many(4, journeyInsight(120 * round)),
];
const boards = [1, 2, 3].map(boardOf);
/** Of what a box holds on average. */
const SHARE = 0.7;

/** By the number of boxes. The first is there for everybody. */
const WAY: readonly (readonly [need: number, rewards: Rewards])[] = [
  [0, [journeyCoins(60)]],
  [8, [[RECRUIT_TICKET, 2]]],
  [24, [[GREAT_STAR_STONE, 1]]],
  [48, [[GREAT_BREAK_STONE, 2]]],
  [72, [[RECRUIT_TICKET, 10]]],
];

export const tables = {
  ACTIVITY_TIME_FIG: {
    [BOARDS]: {
      ...GREAT_FEAST,
      name: '百宝灯阵',
      description:
        '每阵24只宝匣，各藏一件宝物，开哪一只机会都一样。\n开完一阵便进入下一阵，共三阵；累计开启另有奖励，未领取的会随信奉上。',
      kind: ActivityConst.KIND.SKY_LIGHT_TYPE,
      weight: 70,
    },
  },
  BLIND_BOX_BASE_FIG: rewardRows(
    BOARDS,
    boards.map((boxes, i) => ({
      activity: BOARDS,
      round: i + 1,
      cost: priceIn(JADE, boxes, SHARE / boxes.length),
    })),
  ),
  BLIND_BOX_FIG: rewardRows(
    BOARDS,
    boards.flatMap((boxes, i) =>
      boxes.map((thing, place) => ({
        activity: BOARDS,
        round: i + 1,
        kind: ON_BOARD,
        index: place + 1,
        rewards: [thing],
      })),
    ),
  ),
  SKY_LIGHT_FIG: rewardRows(
    BOARDS,
    WAY.map(([need, rewards], i) => ({ activity: BOARDS, order: i + 1, need, rewards })),
  ),
} satisfies TableData;
