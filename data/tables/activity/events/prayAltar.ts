/** The pray altar: it stands for the second of every three weeks of a server. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  AWAKENING_LOTUS,
  FATE_STAR_STONE,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  MOUNT_HERB,
  RECRUIT_TICKET,
  REFINE_STONE,
  SPIRIT_FLASK,
  STAR_IRON,
  TALISMAN_ELIXIR,
  WEAPON_ORE,
} from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { PARAMETER } from '#data/const/parameters';
import { itemsOf, journeyCoins, journeyInsight, key, numbered, places, rule } from '../../Rows.ts';
import { priceIn } from '../../shop/Worth.ts';
import type { ItemCount, ParamRow, RowOf, TableData } from '../../Tables.ts';
import { DEED, type Deed, deeds } from '../Deeds.ts';
import { CHARGE_TYPE, gift, giftOffers } from '../recharge.ts';

/**
 * Describes the altar event as data: prize pools, the robber's loot, tasks, a coin shop, gifts and
 * ranked places, all exported as `tables`. Short constant lists hold the numbers and are expanded
 * into rows as the module loads, so most edits belong in the lists. Position carries meaning
 * there: an entry's index becomes its pool or its day. The lists are linked by three event
 * currencies: tasks and gifts hand out incense and robber tokens, while prizes and loot bring the
 * coins that the shop takes.
 */
declare module '../../Tables.ts' {
  interface Tables {
    /** What prayers may bring; players choose some of each pool. */
    PRAY_ALTAR_BASE_REWARD_FIG: PrayAltarPoolRow;
    /**
     * The key is spelled `ShOP`, and `tables` has to repeat it letter for letter.
     */
    PRAY_ALTAR_ShOP_FIG: PrayAltarGoodsRow;
    PRAY_ALTAR_RANK_REWARD_FIG: PrayAltarRankRow;
  }
  interface PrayAltarPoolRow extends Row {
    activity: number;
    /** 1 to 3, the rarest first. */
    pool: number;
    /**
     * Holds a single prize per row: a pool of five prizes becomes five rows that share the same
     * gains.
     */
    rewards: readonly ItemCount[];
    /** With the prize come so many blessings, points for the board, and coins of the altar. */
    gainFirst: number;
    gainSecond: number;
    gainCurrency: number;
  }
  interface PrayAltarGoodsRow extends Row {
    activity: number;
    reward: ItemCount;
    /** In coins of the altar. */
    cost: number;
    limit: number;
  }
  // `need` and `extraRewards`, which `PLACES` also fills in, are not declared here, so they have
  // to come from `RankRewardRow`.
  interface PrayAltarRankRow extends RankRewardRow {
    activity: number;
    /** Points that it takes to be on the board at all. */
    least: number;
  }
}

const { GROUP, KIND, PRAY_ALTAR_ITEM } = ActivityConst;
/**
 * `ROB_TOKEN` is also sold in the shop for altar coins; incense comes only from tasks and gifts in
 * these lists.
 */
const { PRAY: INCENSE, ROB: ROB_TOKEN, SHOP: ALTAR_COIN } = PRAY_ALTAR_ITEM;

export const ALTAR = 46_001;
/**
 * The length of a week, from which the schedule is built: open from day 8 to day 14, and again
 * every 21 days. `OF_ONE_DAY` needs as many entries as this.
 */
const DAYS = 7;
/** Tasks of this kind end with their day; others can be done until the altar goes. */
export const TASK_OF_THE_DAY = 46;
const LASTING_TASK = 47;

/** The parameter with the jade for the lucky. */
export const LUCKY_JADE = 1925;
/**
 * The smaller of the two sums, 188 jade against 888. Both keys are plain numbers, so neither may
 * collide with a value of `PARAMETER` used in `altarParameters`.
 */
export const SECOND_LUCKY_JADE = 1929;

const currency = itemsOf(PackageConst.ITEM_TYPE.TYPE_CURRENCY, PackageConst.BAG_KIND.TYPE_PROP);

// ---- prizes

interface Pool {
  /**
   * Picked from the row type, so that a gain renamed there fails to compile here instead of being
   * lost in the spread.
   */
  readonly gains: Pick<RowOf<'PRAY_ALTAR_BASE_REWARD_FIG'>, 'gainFirst' | 'gainSecond' | 'gainCurrency'>;
  readonly prizes: readonly ItemCount[];
}

/**
 * The order has to match `POOL_RATES`, since both are read by index. The first pool gives no
 * blessings; the others give 3 and 2, so fifty prizes of the last pool make up the 100 of
 * `ALTAR_BLESSING`.
 */
const POOLS: readonly Pool[] = [
  {
    gains: { gainFirst: 0, gainSecond: 100, gainCurrency: 50 },
    prizes: [
      [JADE, 888],
      [RECRUIT_TICKET, 10],
      [GREAT_STAR_STONE, 5],
      [GREAT_BREAK_STONE, 5],
      [AWAKENING_LOTUS, 30],
    ],
  },
  {
    gains: { gainFirst: 3, gainSecond: 20, gainCurrency: 10 },
    prizes: [
      [JADE, 150],
      [RECRUIT_TICKET, 2],
      [GREAT_STAR_STONE, 1],
      [GREAT_BREAK_STONE, 1],
      [AWAKENING_LOTUS, 5],
      [STAR_IRON, 15],
    ],
  },
  {
    gains: { gainFirst: 2, gainSecond: 10, gainCurrency: 5 },
    prizes: [
      [JADE, 15],
      journeyCoins(60),
      journeyInsight(120),
      [WEAPON_ORE, 5],
      [STAR_IRON, 2],
      [REFINE_STONE, 5],
      [SPIRIT_FLASK, 5],
      [MOUNT_HERB, 5],
      [TALISMAN_ELIXIR, 5],
      [FATE_STAR_STONE, 5],
    ],
  },
];
/** In per cent, by pool. */
export const POOL_RATES = [1, 14, 85];

/** Whoever hits the robber often enough makes him drop one of these, again and again. */
export const HITS_FOR_LOOT = 12;
export const LOOT_OF_A_HIT = journeyCoins(1);
/**
 * The weights add up to 100, so each reads as a percentage; keep the sum when adding loot, or the
 * other chances shift.
 */
export const LOOT: readonly (readonly [weight: number, loot: ItemCount])[] = [
  [30, journeyInsight(30)],
  [25, [ALTAR_COIN, 3]],
  [20, [STAR_IRON, 3]],
  [15, [JADE, 15]],
  [10, [RECRUIT_TICKET, 1]],
];

// ---- tasks

type Aim = readonly [deed: Deed, target: number, ...rewards: ItemCount[]];

/**
 * Repeated on all seven days. Together with the day's own task this makes 12 incense and 2 tokens
 * on each of the first six days, and 10 incense and 2 tokens on the last.
 */
const OF_EACH_DAY: readonly Aim[] = [
  [DEED.LOGIN, 1, [INCENSE, 5], [ROB_TOKEN, 1]],
  [DEED.EARNINGS, 2, [INCENSE, 2]],
  [DEED.WIN_BATTLE, 5, [INCENSE, 2]],
];
/**
 * One entry a day, in order: the first belongs to day 1. Moving an entry moves its deed to another
 * day, and an eighth would create tasks for a day after the altar has gone.
 */
const OF_ONE_DAY: readonly Aim[] = [
  [DEED.RECRUIT, 5, [INCENSE, 3], [ROB_TOKEN, 1]],
  [DEED.ARENA, 5, [INCENSE, 3], [ROB_TOKEN, 1]],
  [DEED.TOWER, 3, [INCENSE, 3], [ROB_TOKEN, 1]],
  [DEED.EQUIPMENT, 20, [INCENSE, 3], [ROB_TOKEN, 1]],
  [DEED.BOSS, 2, [INCENSE, 3], [ROB_TOKEN, 1]],
  [DEED.SHOP, 5, [INCENSE, 3], [ROB_TOKEN, 1]],
  [DEED.SPEND_JADE, 500, [INCENSE, 1], [ROB_TOKEN, 1]],
];
const FIRST_TASK = 4_600_100;

const tasks = OF_ONE_DAY.flatMap((own, i) =>
  [...OF_EACH_DAY, own].map(([deed, target, ...rewards], place) => {
    // Day 1 gets 4_600_110 to 4_600_113 and day 7 gets 4_600_170 to 4_600_173. Ten ids are set
    // aside for each day, so an eleventh task in a day would run into the next one's.
    const id = FIRST_TASK + 10 * (i + 1) + place;
    // The target alone decides the kind. Only the login task has a target of 1 at present; giving
    // another deed that target would make it end with its day too.
    const taskType = target === 1 ? TASK_OF_THE_DAY : LASTING_TASK;
    // `text` is a function of the target, so it is split off and called below; the remaining
    // fields go into the row as they are.
    const { text, ...way } = deeds[deed];
    const row = {
      activity: ALTAR,
      day: i + 1,
      deed,
      ...way,
      rewardId: id,
      target,
      taskType,
      text: text(target),
    };
    // The row and its rewards part here: `TASK_FIG` takes the one and `DROP_FIG` the other, both
    // under `id`, which is also the row's `rewardId`.
    return { id, row, rewards };
  }),
);

// ---- shop, gifts, places

const GOODS: readonly (readonly [reward: ItemCount, limit: number])[] = [
  [[GREAT_BREAK_STONE, 1], 5],
  [[GREAT_STAR_STONE, 1], 5],
  [[RECRUIT_TICKET, 1], 15],
  [[ROB_TOKEN, 1], 5],
  [[AWAKENING_LOTUS, 1], 10],
  [[STAR_IRON, 10], 10],
  [[REFINE_STONE, 10], 10],
  [journeyInsight(120), 20],
  [journeyCoins(60), 20],
];

/**
 * The first gift has a price of 0 and carries `consume` instead. It is added after the spread, so
 * it would win over a `consume` set by `gift`.
 */
const offers = giftOffers(
  ALTAR,
  {
    1: { ...gift('仙玉香礼', 0, 5, [INCENSE, 4], journeyCoins(15)), consume: 300 },
    2: gift('素心香礼', 6, 5, [INCENSE, 2]),
    3: gift('沉水香礼', 30, 5, [INCENSE, 10], [ROB_TOKEN, 1]),
    4: gift('龙涎香礼', 98, 5, [INCENSE, 32], [ROB_TOKEN, 5]),
  },
  CHARGE_TYPE.EVENT_GIFT,
);

/**
 * The ranges must join without gaps or overlaps, here from 1 to 99. `need` falls from 1500 to 200,
 * and the last range has none.
 */
const PLACES: readonly Omit<RowOf<'PRAY_ALTAR_RANK_REWARD_FIG'>, 'activity' | 'least'>[] = [
  { ...places(1, 1, [JADE, 2000], [GREAT_STAR_STONE, 5]), need: 1500, extraRewards: [[RECRUIT_TICKET, 20]] },
  { ...places(2, 3, [JADE, 1200], [GREAT_STAR_STONE, 3]), need: 1000, extraRewards: [[RECRUIT_TICKET, 10]] },
  { ...places(4, 10, [JADE, 800], [GREAT_BREAK_STONE, 3]), need: 600 },
  { ...places(11, 30, [JADE, 400], [GREAT_STAR_STONE, 2]), need: 200 },
  places(31, 99, [JADE, 200], journeyCoins(90)),
];
/**
 * Put on each row of places. It lies below the smallest `need`, 200, so it is the only threshold
 * given for places 31 to 99.
 */
const LEAST = 50;

// ---- rules

export const altarParameters = {
  /** Seconds of a round with the robber. */
  [PARAMETER.ALTAR_ROUND_TIME]: { value: [5] },
  /** The blessings that make the next prayer great. */
  [PARAMETER.ALTAR_BLESSING]: { value: [100] },
  [LUCKY_JADE]: { value: [888] },
  [SECOND_LUCKY_JADE]: { value: [188] },
} as const satisfies Record<number, ParamRow>;

/**
 * Shop costs are not typed in: `priceIn` reckons them in altar coins from the goods, and `[1]`
 * takes the amount. The rule texts take the pool rates from `POOL_RATES`, but the five seconds of
 * a round are written out in words and must be changed along with `ALTAR_ROUND_TIME`.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [ALTAR]: {
      name: '祈愿坛',
      group: GROUP.PRAY_ALTAR,
      kind: KIND.PRAY_ALTAR,
      timeType: 3,
      time: [DAYS + 1, 2 * DAYS],
      every: 3 * DAYS,
      theme: 'pray_altar',
      picture: 'pray_altar',
    },
  },
  PLAY_RULE_FIG: {
    244: rule(
      `先从三个奖池中选出${key('八件')}心仪的奖励，每次祈愿必得其中一件，奖励可随时更换。`,
      `各奖池的概率为　${POOL_RATES.map((rate, i) => `${'一二三'[i]}等${rate}%`).join('，')}。`,
      `祈愿会积攒祈福值，积满之后的下一次祈愿${key('必得一等奖')}。`,
      `每日任务与香礼可得祈愿香；祈愿还会得到${key('祈愿币')}，可在坛市换取珍品。`,
      '结束时，各项奖励随信奉上；剩余的香、令、币清空，买来的折成仙玉退还。',
    ),
    245: rule(
      `每次缉盗消耗一枚缉盗令，五秒之内${key('不停点击')}大盗，点得越多，夺回的宝物越多。`,
      `每次缉盗另得一枚${key('福号')}；每日零点前抽出幸运福号，仙玉随信奉上。`,
      '每日任务、香礼与坛市可得缉盗令。',
    ),
  },
  ITEM: {
    [INCENSE]: currency('祈愿香', 5, 'prayer_incense', '祈愿坛中每次祈愿消耗一炷，完成每日任务可得'),
    [ROB_TOKEN]: currency('缉盗令', 5, 'rob_token', '祈愿坛中用来追缉大盗，完成每日任务可得'),
    [ALTAR_COIN]: currency('祈愿币', 5, 'altar_coin', '祈愿所得，可在祈愿坛的坛市换取珍品'),
  },
  TASK_FIG: Object.fromEntries(tasks.map(({ id, row }): [number, RowOf<'TASK_FIG'>] => [id, row])),
  DROP_FIG: Object.fromEntries(tasks.map(({ id, rewards }) => [id, { rewards }])),
  PRAY_ALTAR_BASE_REWARD_FIG: numbered(
    POOLS.flatMap(({ gains, prizes }, i) =>
      prizes.map(prize => ({ activity: ALTAR, pool: i + 1, rewards: [prize], ...gains })),
    ),
  ),
  PRAY_ALTAR_ShOP_FIG: numbered(
    GOODS.map(([reward, limit]) => ({
      activity: ALTAR,
      reward,
      cost: priceIn(ALTAR_COIN, [reward])[1],
      limit,
    })),
  ),
  PRAY_ALTAR_RANK_REWARD_FIG: numbered(PLACES.map(place => ({ activity: ALTAR, least: LEAST, ...place }))),
  ...offers,
} satisfies TableData;
