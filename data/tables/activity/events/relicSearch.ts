/** The search for relics: players dig from Thursday to Tuesday, and the boards are paid on Wednesday. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  COIN,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  SPIRIT_FLASK,
  STAR_IRON,
} from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import type { RateList } from '#rules/prices/rateGroups';
import { itemsOf, journeyCoins, journeyInsight, numbered, oddsGroup, places, rule } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { sinceDay } from '../Festivals.ts';
import { CHARGE_TYPE, gift, giftOffers } from '../recharge.ts';

/**
 * Describes the relic search as data: what a dig may bring, challenges for players and guilds, two
 * boards, gifts and a shop whose tiers open as coins are spent. Spades pay for draws, and old
 * coins, won by digging and from challenges, pay for goods. The lists of stages, places and tiers
 * are flattened into numbered rows as the module loads, with stage and tier numbers taken from
 * list positions. Own tasks, guild tasks and stage rewards share one table, as do both boards, so
 * readers must tell the rows apart by `kind`.
 */
declare module '../../Tables.ts' {
  interface Tables {
    RELIC_SEARCH_TASK_FIG: RelicTaskRow;
    RELIC_SEARCH_RANK_FIG: RelicRankRow;
    RELIC_SEARCH_SHOP_FIG: RelicGoodsRow;
  }
  // Merges with the shared row type, so draws of other events see this field as well; it is
  // optional because they do without it.
  interface DrawRow {
    /** Of a draw whose great prize comes only and always after `sureAfter` draws: what it is then. */
    rates2?: RateList;
  }
  // Which optional fields are set depends on `kind`: own tasks have stage, target and text, guild
  // tasks have target and text, and stage rewards have only the stage.
  interface RelicTaskRow extends Row {
    activity: number;
    /** Of `RELIC_TASK`. */
    kind: number;
    /** Of the player's own tasks, and of the reward for all of them. */
    stage?: number;
    /** Floors. */
    target?: number;
    rewards: readonly ItemCount[];
    text?: string;
  }
  // `least` is set for single players only; rows of the guild board leave it out.
  interface RelicRankRow extends RankRewardRow {
    activity: number;
    /** Of `ActivityConst.SIDE`. */
    kind: number;
    /** Floors that it takes to be on the board at all. */
    least?: number;
  }
  interface RelicGoodsRow extends Row {
    activity: number;
    /** Of the shop's levels: goods of those above the player's own are locked. */
    tier: number;
    /** Coins that must have been spent before the tier opens. */
    opensAt: number;
    /**
     * The cost is worked out from this by `priceIn`, so a changed amount changes the price too.
     */
    reward: ItemCount;
    /** In coins of the search. */
    cost: number;
    /** Any number without it. */
    limit?: number;
  }
}

const { GROUP, SEARCH_COST_ITEM, SIDE } = ActivityConst;
/**
 * Both items get their `ITEM` rows in `tables`. Spades are the cost of a draw, one for a single
 * and ten for a tenfold.
 */
const { SEARCH_COST: SPADE, SHOP_COST: OLD_COIN } = SEARCH_COST_ITEM;

export const SEARCH = 45_001;
/** The client needs no name for it among the kinds of activities. */
export const SEARCH_KIND = 45;
/** `STAGE` rows hold what is given for all own tasks of a stage. */
export const RELIC_TASK = { OWN: 1, GUILD: 2, STAGE: 3 } as const;
/** Given on each day on which the player comes. */
export const SPADES_OF_A_DAY = 10;
/**
 * At this rate 12 floors yield the 60 coins that open the second tier, and 120 floors the 600 for
 * the last, not counting coins from challenges.
 */
export const COINS_OF_A_FLOOR = 5;

const currency = itemsOf(PackageConst.ITEM_TYPE.TYPE_CURRENCY, PackageConst.BAG_KIND.TYPE_PROP);

type Rewards = readonly ItemCount[];

// ---- challenges

const STAGES: readonly {
  /**
   * For finishing the stage as a whole; it becomes a row of its own, beside those of the tasks.
   */
  reward: Rewards;
  /**
   * Depths rise within a stage and from one stage to the next, from 3 to 250. They are absolute,
   * not counted from the start of the stage.
   */
  tasks: readonly (readonly [depth: number, ...rewards: ItemCount[]])[];
}[] = [
  {
    reward: [
      [SPADE, 5],
      [JADE, 60],
    ],
    tasks: [
      [3, [OLD_COIN, 10]],
      [6, journeyCoins(30)],
      [10, [OLD_COIN, 20]],
    ],
  },
  {
    reward: [
      [SPADE, 5],
      [RECRUIT_TICKET, 3],
    ],
    tasks: [
      [15, journeyInsight(240)],
      [20, [OLD_COIN, 20]],
      [30, [STAR_IRON, 10]],
    ],
  },
  {
    reward: [
      [SPADE, 10],
      [JADE, 150],
    ],
    tasks: [
      [40, [OLD_COIN, 30]],
      [50, [REFINE_STONE, 20]],
      [60, [GREAT_STAR_STONE, 1]],
    ],
  },
  {
    reward: [
      [SPADE, 10],
      [GREAT_STAR_STONE, 1],
    ],
    tasks: [
      [80, [OLD_COIN, 50]],
      [100, [RECRUIT_TICKET, 3]],
      [120, [GREAT_BREAK_STONE, 1]],
    ],
  },
  {
    reward: [
      [JADE, 888],
      [GREAT_BREAK_STONE, 2],
    ],
    tasks: [
      [160, [OLD_COIN, 100]],
      [200, [RECRUIT_TICKET, 8]],
      [250, [GREAT_BREAK_STONE, 1]],
    ],
  },
];

/**
 * Floors here are the sum of what the whole guild has dug, as the text of the task says, and not a
 * depth reached by one player.
 */
const OF_THE_GUILD: readonly (readonly [floors: number, ...rewards: ItemCount[]])[] = [
  [100, journeyCoins(90)],
  [250, [SPADE, 3]],
  [450, [STAR_IRON, 20]],
  [700, [JADE, 100], [OLD_COIN, 50]],
  [1000, [RECRUIT_TICKET, 5], [GREAT_STAR_STONE, 1]],
];

/**
 * Each stage yields its three tasks and then its `STAGE` row, which has neither target nor text.
 * Five stages make 20 rows; the first gives targets 3, 6 and 10 with `stage` 1, then the reward of
 * 5 spades and 60 jade.
 */
const ownTasks = STAGES.flatMap(({ reward, tasks }, i) => [
  ...tasks.map(([target, ...rewards]) => ({
    activity: SEARCH,
    kind: RELIC_TASK.OWN,
    stage: i + 1,
    target,
    rewards,
    text: `探寻至第${target}层`,
  })),
  { activity: SEARCH, kind: RELIC_TASK.STAGE, stage: i + 1, rewards: reward },
]);
/**
 * No `stage` is set, since these tasks do not count towards the reward of any stage.
 */
const guildTasks = OF_THE_GUILD.map(([target, ...rewards]) => ({
  activity: SEARCH,
  kind: RELIC_TASK.GUILD,
  target,
  rewards,
  text: `仙盟累计探寻${target}层`,
}));

// ---- the boards

const LEAST = 10;
/**
 * The ranges run from 1 to 99 without gaps. `need` falls from 150 to 40 floors and is missing in
 * the last range, where `LEAST`, 10 floors, is the only threshold given.
 */
const PLACES: readonly {
  rank: readonly [from: number, to: number];
  need?: number;
  rewards: Rewards;
  extraRewards?: Rewards;
}[] = [
  { ...places(1, 1, [JADE, 1500], [GREAT_BREAK_STONE, 2]), need: 150, extraRewards: [[RECRUIT_TICKET, 15]] },
  { ...places(2, 3, [JADE, 1000], [GREAT_BREAK_STONE, 1]), need: 120, extraRewards: [[RECRUIT_TICKET, 8]] },
  { ...places(4, 10, [JADE, 600], [GREAT_BREAK_STONE, 1]), need: 80 },
  { ...places(11, 30, [JADE, 300], [GREAT_STAR_STONE, 1]), need: 40 },
  places(31, 99, [JADE, 100], journeyCoins(90)),
];
/**
 * Ends at place 10, so a guild in place 11 has no row here. The type has no `need`, unlike that of
 * the players' places.
 */
const GUILD_PLACES: readonly { rank: readonly [from: number, to: number]; rewards: Rewards }[] = [
  places(1, 1, [JADE, 500], [RECRUIT_TICKET, 8]),
  places(2, 3, [JADE, 300], [RECRUIT_TICKET, 5]),
  places(4, 10, [JADE, 150], journeyCoins(90)),
];

// ---- the shop

const TIERS: readonly {
  /**
   * Counts coins spent, not coins held. Tiers must stay in rising order, because the position
   * gives the tier its number.
   */
  opensAt: number;
  /**
   * Without a limit the field is left out of the row altogether, as for the 60 journey coins in
   * the first tier. The spread tests for truth, so a limit of 0 would be left out as well and mean
   * unlimited.
   */
  goods: readonly (readonly [reward: ItemCount, limit?: number])[];
}[] = [
  {
    opensAt: 0,
    goods: [[journeyCoins(60)], [journeyInsight(120), 10], [[REFINE_STONE, 10], 10]],
  },
  {
    opensAt: 60,
    goods: [
      [[RECRUIT_TICKET, 1], 8],
      [[STAR_IRON, 10], 8],
      [[SPIRIT_FLASK, 20], 5],
    ],
  },
  {
    opensAt: 240,
    goods: [
      [[GREAT_STAR_STONE, 1], 3],
      [[GREAT_BREAK_STONE, 1], 3],
      [[JADE, 50], 5],
    ],
  },
  {
    opensAt: 600,
    goods: [
      [[GREAT_BREAK_STONE, 3], 1],
      [[RECRUIT_TICKET, 10], 2],
      [[GREAT_STAR_STONE, 3], 1],
    ],
  },
];

/**
 * The first gift costs no money and has `consume` set to 100 instead. An item given bare, such as
 * `COIN` or the `SPADE` of the last two, leaves its amount to `gift`.
 */
const offers = giftOffers(
  SEARCH,
  {
    1: { ...gift('仙玉寻宝礼', 0, 5, [SPADE, 4], journeyCoins(15)), consume: 100 },
    2: gift('初探寻宝礼', 6, 5, [SPADE, 3], COIN),
    3: gift('深入寻宝礼', 30, 5, SPADE),
    4: gift('穷源寻宝礼', 98, 3, SPADE),
  },
  CHARGE_TYPE.EVENT_GIFT,
);

/**
 * The opening time `[4, 2]` runs over the end of the week, from Thursday to Tuesday. Ordinary
 * rates add up to 2 + 13 + 35 + 50 = 100, and those of the great prize to 10 + 90 = 100; a new
 * group has to take its share from the others. The rule text takes the daily spades from
 * `SPADES_OF_A_DAY`, but its 30 floors are typed in and must be kept equal to `sureAfter`.
 * `offers` is spread last and shallowly: a table it shared with those above would replace theirs
 * whole.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [SEARCH]: {
      name: '遗迹寻宝',
      group: GROUP.RELIC_SEARCH,
      kind: SEARCH_KIND,
      timeType: 1,
      time: [4, 2],
      ...sinceDay(6),
      theme: 'relic_search',
      picture: 'relic_search',
    },
  },
  ITEM: {
    [SPADE]: currency('寻宝铲', 5, 'spade', '遗迹寻宝中每向下探寻一层消耗一把，每日登录可得'),
    [OLD_COIN]: currency('遗迹古币', 5, 'old_coin', '遗迹寻宝中探寻所得，可在古币商店换取珍品'),
  },
  TREASURE_PARAM_FIG: {
    [SEARCH]: {
      costItemId: SPADE,
      singleCost: [SPADE, 1] as const,
      tenCost: [SPADE, 10] as const,
      sureAfter: 30,
      rates: [
        oddsGroup(2, [
          [GREAT_STAR_STONE, 1],
          [GREAT_BREAK_STONE, 1],
        ]),
        oddsGroup(13, [
          [RECRUIT_TICKET, 1],
          [JADE, 30],
        ]),
        oddsGroup(35, [
          [STAR_IRON, 2],
          [REFINE_STONE, 3],
        ]),
        oddsGroup(50, [journeyCoins(15), journeyInsight(60)]),
      ],
      rates2: [
        oddsGroup(10, [
          [GREAT_BREAK_STONE, 3],
          [JADE, 588],
        ]),
        oddsGroup(90, [
          [GREAT_STAR_STONE, 2],
          [GREAT_BREAK_STONE, 2],
        ]),
      ],
    },
  },
  RELIC_SEARCH_TASK_FIG: numbered([...ownTasks, ...guildTasks]),
  RELIC_SEARCH_RANK_FIG: numbered([
    ...PLACES.map(place => ({ activity: SEARCH, kind: SIDE.SINGLE, least: LEAST, ...place })),
    ...GUILD_PLACES.map(place => ({ activity: SEARCH, kind: SIDE.UNION, ...place })),
  ]),
  RELIC_SEARCH_SHOP_FIG: numbered(
    TIERS.flatMap(({ goods, opensAt }, i) =>
      goods.map(([reward, limit]) => ({
        activity: SEARCH,
        tier: i + 1,
        opensAt,
        reward,
        cost: priceIn(OLD_COIN, [reward])[1],
        ...(limit && { limit }),
      })),
    ),
  ),
  PLAY_RULE_FIG: {
    241: rule(
      '一把寻宝铲向下探寻一层，必得一份宝物与若干遗迹古币；每30层必得一份大奖。',
      `活动期间每日登录赠送${SPADES_OF_A_DAY}把寻宝铲，完成挑战与领取礼包也可得。`,
      '遗迹古币可在古币商店换取珍品，花得越多，开放的珍品越稀有。',
      '周四至周二开放，周三零点发放个人榜与仙盟榜奖励，后者只给探寻过的盟众。',
      '未领取的奖励会随信奉上，用不完的寻宝铲与遗迹古币留到下期。',
    ),
  },
  ...offers,
} satisfies TableData;
