/** The beasts that come to the fair: one a day, which all of a server drive off together. */

import { ActivityConst } from '#data/const/ActivityConst';
import { HeroConst } from '#data/const/HeroConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
} from '#data/const/items';
import { monsterStrengthAt } from '../../fuben/campaign.ts';
import { energySkill, normalSkill, strengthOf } from '../../hero/heroes.ts';
import { journeyCoins } from '../../Rows.ts';
import type { TableData } from '../../Tables.ts';
import { LANTERN_FAIR, type Rewards, rewardRows } from '../Festivals.ts';

declare module '../../Tables.ts' {
  interface Tables {
    COMBIEND_BOSS_CFG: FestivalBossRow;
  }
  interface FestivalBossRow extends Row {
    activity: number;
    /** Of the activity, its first being 1. */
    day: number;
    /** A monster, which stands alone in a group of the same number. */
    boss: number;
    /** Of one more challenge, and how many are for sale. */
    cost: ItemCount;
    buyCount: number;
    /** One box for each share of its health; the last one is the first to be had. */
    rewards: readonly (readonly ItemCount[])[];
  }
}

const HUNT = 27_006;

/** Challenges that each player has on a day. */
export const CHALLENGES = 3;

const BEASTS = [
  { boss: 631_001, name: '夺灯影魔', model: 62_007, skilledAs: 61_015 },
  { boss: 631_002, name: '吞烛火魔', model: 62_003, skilledAs: 61_020 },
  { boss: 631_003, name: '惊鼓雷魔', model: 62_008, skilledAs: 61_006 },
  { boss: 631_004, name: '太古年兽', model: 62_001, skilledAs: 61_023 },
] as const;
/** About as strong as what heroes meet there in the campaign. */
const STAGE = 100;
const QUALITY = 6;
const MIDDLE_OF_FRONT = 2;

const BOXES: readonly Rewards[] = [
  [
    [JADE, 50],
    [GREAT_BREAK_STONE, 1],
  ],
  [
    [JADE, 20],
    [RECRUIT_TICKET, 6],
  ],
  [
    [JADE, 20],
    [GREAT_STAR_STONE, 1],
  ],
  [[JADE, 10], journeyCoins(150)],
];

/** Of each fight: worth what one more of them costs. */
export const SPOILS: Rewards = [journeyCoins(90), [REFINE_STONE, 5]];

/** By the damage that was done. */
export const HUNT_RANKS: readonly (readonly [from: number, to: number, rewards: Rewards])[] = [
  [
    1,
    1,
    [
      [JADE, 300],
      [GREAT_BREAK_STONE, 1],
      [RECRUIT_TICKET, 10],
    ],
  ],
  [
    2,
    3,
    [
      [JADE, 200],
      [GREAT_BREAK_STONE, 1],
      [RECRUIT_TICKET, 6],
    ],
  ],
  [
    4,
    10,
    [
      [JADE, 125],
      [STAR_IRON, 30],
      [RECRUIT_TICKET, 4],
    ],
  ],
  [
    11,
    30,
    [
      [JADE, 75],
      [STAR_IRON, 20],
    ],
  ],
  [
    31,
    100,
    [
      [JADE, 40],
      [REFINE_STONE, 20],
    ],
  ],
];
const FIRST_REWARD = 73_001;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [HUNT]: {
      ...LANTERN_FAIR,
      name: '年兽来袭',
      description:
        '灯会期间每日有一只妖兽来袭，全服修士合力讨伐。\n妖兽血量每降低一截，人人都可开启对应的宝箱。\n每日零点按伤害排名发放奖励；当日登录过的，未开启的宝箱也会随信奉上。',
      kind: ActivityConst.KIND.COMBINED_BOSS_TYPE,
      weight: 90,
    },
  },
  COMBIEND_BOSS_CFG: rewardRows(
    HUNT,
    BEASTS.map(({ boss }, i) => ({
      activity: HUNT,
      day: i + 1,
      boss,
      cost: [JADE, 50] as const,
      buyCount: 5,
      rewards: BOXES,
    })),
  ),
  MONSTER_FIG: Object.fromEntries(
    BEASTS.map(({ boss, model, name, skilledAs }) => [
      boss,
      {
        name,
        model,
        quality: QUALITY,
        attackKind: 1 as const,
        rangeClass: 1 as const,
        skillId: normalSkill(skilledAs),
        skillId2: energySkill(skilledAs),
        attrs: [
          ...strengthOf('fighter', QUALITY, 0.4 * monsterStrengthAt(STAGE)),
          [HeroConst.ATTR.SPEED, 120] as const,
        ],
      },
    ]),
  ),
  MONSTER_GROUP_FIG: Object.fromEntries(
    BEASTS.map(({ boss }) => [boss, { boss, members: [[MIDDLE_OF_FRONT, boss] as const] }]),
  ),
  BOSS_RANK_FIG: Object.fromEntries(
    BEASTS.flatMap(({ boss }) =>
      HUNT_RANKS.map(([from, to], i) => [
        `${boss}_1_${from === to ? `[${from}]` : `[${from},${to}]`}`,
        { rewardId: FIRST_REWARD + i },
      ]),
    ),
  ),
  DROP_FIG: Object.fromEntries(HUNT_RANKS.map(([, , rewards], i) => [FIRST_REWARD + i, { rewards }])),
} satisfies TableData;
