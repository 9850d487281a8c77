/** Draws of festivals: heroes whom players choose themselves, and wheels that they fill. */
import { ActivityConst } from '#data/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
  WHEEL_TICKET,
} from '#data/const/items';
import { heroes } from '../../hero/heroes.ts';
import { journeyCoins, journeyInsight, oddsGroup } from '../../Rows.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { GREAT_FEAST, LANTERN_FAIR, type Rewards, rewardRows } from '../Festivals.ts';

declare module '../../Tables.ts' {
  interface Tables {
    /** Whom the players of an activity may choose. */
    UP_DRAW_FIG: ChosenHeroRow;
    OPTIONAL_TURN_TABLE: WheelChoiceRow;
    /** Single prizes, of which players choose those on a wheel. */
    RECHARGE_TURN_FULI_FIG: WheelPoolRow;
  }
  interface WheelPoolRow extends Row {
    activity: number;
    /** By which the player's choice names it; 0 stands for none. */
    index: number;
    /** 1 to 4, from the rarest on. */
    tier: number;
    tierTitle: string;
    reward: ItemCount;
    /** How likely it is beside the others that are left. */
    weight: number;
  }
  interface ChosenHeroRow extends Row {
    actId: number;
    hero: readonly number[];
  }
  interface WheelChoiceRow extends Row {
    activity: number;
    /** 1 to 3: each brings one of its options onto the wheel. */
    tier: number;
    tierTitle: string;
    /** Within the tier, its first being 1. */
    option: number;
    name: string;
    /** The chance is in hundredths of a per cent. */
    rewards: readonly (readonly [item: number, count: number, chance: number])[];
  }
  interface DrawRow {
    /** So many draws bring the great prize of the wheel besides. */
    progressMax?: number;
    featured?: ItemCount;
    /** Of a wheel that players fill: how much jade brings a turn, what a new round costs, and how many each tier gives. */
    hintAmount?: number;
    unlockPrice?: ItemCount;
    tierLimits?: readonly number[];
  }
}

const { KIND, TREASURE_KIND } = ActivityConst;
const ELITE = 27_007;
const BACK = 27_107;
const WISHES = 27_008;
const FORTUNE = 27_108;
const BACK_TICKET = 200_230;

const ofQuality = (wanted: number) => heroes.filter(({ quality }) => quality === wanted).map(({ id }) => id);
export const great = ofQuality(6);
const asPrizes = (ids: readonly number[]): ItemCount[] => ids.map(id => [id, 1]);

/** Whom players may choose: three at the fair, all of the great ones at the feast. */
const [eliteChoices, backChoices] = [great.slice(0, 3), great];

/** The chosen hero stands for the first group. */
export const recruiting = (ticket: number, choices: readonly number[]) => ({
  costItemId: ticket,
  singleCost: [JADE, 90] as const,
  tenCost: [JADE, 900] as const,
  sureAfter: 60,
  rates: [
    oddsGroup(2, asPrizes(choices)),
    oddsGroup(8, asPrizes(ofQuality(5))),
    oddsGroup(25, asPrizes(ofQuality(4))),
    oddsGroup(5, [
      [GREAT_STAR_STONE, 1],
      [GREAT_BREAK_STONE, 1],
    ]),
    oddsGroup(60, [journeyCoins(90), journeyInsight(240), [REFINE_STONE, 8], [STAR_IRON, 3]]),
  ],
});

/** What so many draws bring; further ones among it. */
const boxesOf = (ticket: number): readonly (readonly [count: number, rewards: Rewards])[] => [
  [
    10,
    [
      [JADE, 100],
      [ticket, 1],
    ],
  ],
  [
    30,
    [
      [JADE, 200],
      [GREAT_STAR_STONE, 1],
    ],
  ],
  [
    60,
    [
      [JADE, 400],
      [GREAT_BREAK_STONE, 1],
    ],
  ],
  [
    100,
    [
      [JADE, 700],
      [GREAT_STAR_STONE, 2],
    ],
  ],
];
export const recruitBoxes = (activity: number, ticket: number) =>
  rewardRows(
    activity,
    boxesOf(ticket).map(([count, rewards]) => ({ activity, count, rewards })),
  );

/** Ten prizes in all: two great ones, three good ones and five others. */
const WHEEL: readonly {
  title: string;
  chances: readonly number[];
  options: readonly { name: string; goods: readonly ItemCount[] }[];
}[] = [
  {
    title: '稀世之选',
    chances: [100, 200],
    options: [
      {
        name: '升星',
        goods: [
          [GREAT_STAR_STONE, 5],
          [GREAT_STAR_STONE, 2],
        ],
      },
      {
        name: '突破',
        goods: [
          [GREAT_BREAK_STONE, 5],
          [GREAT_BREAK_STONE, 2],
        ],
      },
    ],
  },
  {
    title: '珍贵之选',
    chances: [700, 1000, 1000],
    options: [
      {
        name: '招贤',
        goods: [
          [RECRUIT_TICKET, 3],
          [JADE, 100],
          [RECRUIT_TICKET, 1],
        ],
      },
      {
        name: '养成',
        goods: [
          [GREAT_STAR_STONE, 1],
          [AWAKENING_LOTUS, 4],
          [STAR_IRON, 10],
        ],
      },
    ],
  },
  {
    title: '日常之选',
    chances: [1400, 1400, 1400, 1400, 1400],
    options: [
      {
        name: '铜贝',
        goods: [journeyCoins(60), journeyCoins(90), [REFINE_STONE, 8], [STAR_IRON, 3], journeyCoins(120)],
      },
      {
        name: '修为',
        goods: [
          journeyInsight(120),
          journeyInsight(180),
          [REFINE_STONE, 8],
          [STAR_IRON, 3],
          journeyInsight(240),
        ],
      },
    ],
  },
];

/** What players choose from: fourteen prizes in all. */
const POOLS: readonly { title: string; most: number; weight: number; goods: Rewards }[] = [
  {
    title: '稀世',
    most: 2,
    weight: 1,
    goods: [
      [GREAT_STAR_STONE, 5],
      [GREAT_BREAK_STONE, 5],
      [RECRUIT_TICKET, 10],
      [JADE, 800],
    ],
  },
  {
    title: '珍贵',
    most: 3,
    weight: 4,
    goods: [
      [RECRUIT_TICKET, 5],
      [JADE, 400],
      [GREAT_STAR_STONE, 2],
      [GREAT_BREAK_STONE, 2],
    ],
  },
  {
    title: '精良',
    most: 4,
    weight: 8,
    goods: [
      [RECRUIT_TICKET, 2],
      [GREAT_STAR_STONE, 1],
      [GREAT_BREAK_STONE, 1],
      [STAR_IRON, 15],
      [JADE, 150],
    ],
  },
  {
    title: '日常',
    most: 5,
    weight: 16,
    goods: [
      journeyCoins(240),
      journeyInsight(1200),
      [REFINE_STONE, 40],
      [STAR_IRON, 15],
      journeyCoins(120),
      journeyInsight(600),
    ],
  },
];
const pool = POOLS.flatMap(({ goods, title, weight }, tier) =>
  goods.map(reward => ({ activity: FORTUNE, tier: tier + 1, tierTitle: title, reward, weight })),
);
const JADE_PER_TURN = 1000;

export const tables = {
  ACTIVITY_TIME_FIG: {
    [ELITE]: {
      ...LANTERN_FAIR,
      name: '精英招募',
      description:
        '先选定心仪的英雄，再来招募：招到稀有英雄时，来的必是所选之人。\n每招募60次必得所选英雄，累计招募次数还可领取宝箱。',
      kind: KIND.ELITE_RECRUIT_TYPE,
      weight: 85,
    },
    [BACK]: {
      ...GREAT_FEAST,
      name: '英雄归来',
      description:
        '先选定想要迎回的英雄：招到稀有英雄时，来的必是所选之人。\n每招募60次必得所选英雄，累计招募次数还可领取宝箱。',
      kind: KIND.ELITE_RECRUIT_TYPE,
      subKind: TREASURE_KIND.HERO_RECRUIT,
      weight: 85,
    },
    [WISHES]: {
      ...LANTERN_FAIR,
      name: '如意转盘',
      description:
        '为转盘的三档奖励各选一组，便可转动。\n每转动20次，另得一件大奖；先用转盘券，不足时用仙玉。',
      kind: KIND.SELF_CHOOSE_TURN_TYPE,
      weight: 80,
    },
    [FORTUNE]: {
      ...GREAT_FEAST,
      name: '自选转盘',
      description: `自选14件奖励放上转盘，每消费${JADE_PER_TURN}仙玉可转动一次。\n每件奖励只会转中一次，全部转中后可开启新的一轮；累计奖励随信奉上。`,
      kind: KIND.SELF_CHOOSE_TURN2_TYPE,
      weight: 80,
    },
  },
  RECHARGE_TURN_FULI_FIG: rewardRows(
    FORTUNE,
    pool.map((row, i) => ({ ...row, index: i + 1 })),
  ),
  UP_DRAW_FIG: {
    ...rewardRows(
      ELITE,
      eliteChoices.map(hero => ({ actId: ELITE, hero: [hero] })),
    ),
    ...rewardRows(
      BACK,
      backChoices.map(hero => ({ actId: BACK, hero: [hero] })),
    ),
  },
  ACT_BOX_FIG: {
    ...recruitBoxes(ELITE, RECRUIT_TICKET),
    ...recruitBoxes(BACK, BACK_TICKET),
    ...rewardRows(FORTUNE, [
      { activity: FORTUNE, count: 5, rewards: [[RECRUIT_TICKET, 5]] as const },
      { activity: FORTUNE, count: 14, rewards: [[GREAT_STAR_STONE, 1]] as const },
      { activity: FORTUNE, count: 28, rewards: [[GREAT_BREAK_STONE, 1]] as const },
    ]),
  },
  OPTIONAL_TURN_TABLE: rewardRows(
    WISHES,
    WHEEL.flatMap(({ chances, options, title }, tier) =>
      options.map(({ goods, name }, option) => ({
        activity: WISHES,
        tier: tier + 1,
        tierTitle: title,
        option: option + 1,
        name,
        rewards: goods.map(([item, count], i) => [item, count, chances[i] ?? 0] as const),
      })),
    ),
  ),
  TREASURE_PARAM_FIG: {
    [ELITE]: recruiting(RECRUIT_TICKET, eliteChoices),
    [BACK]: recruiting(BACK_TICKET, backChoices),
    [WISHES]: {
      costItemId: WHEEL_TICKET,
      singleCost: [JADE, 100] as const,
      tenCost: [JADE, 1000] as const,
      sureAfter: 20,
      rates: [],
      progressMax: 20,
      featured: [GREAT_STAR_STONE, 1] as const,
    },
    [FORTUNE]: {
      costItemId: JADE,
      singleCost: [JADE, JADE_PER_TURN] as const,
      tenCost: [JADE, 10 * JADE_PER_TURN] as const,
      sureAfter: 0,
      rates: [],
      hintAmount: JADE_PER_TURN,
      unlockPrice: [JADE, 100] as const,
      tierLimits: POOLS.map(({ most }) => most),
    },
  },
} satisfies TableData;
