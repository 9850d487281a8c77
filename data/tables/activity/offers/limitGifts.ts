/** The limited offers, which begin anew every week. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  COIN,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
  STAR_PILL,
} from '#data/const/items';
import type { TableData } from '../../Tables.ts';
import { besides, dailyGift, gift, giftOffers, goodsFor, rechargeTotals } from '../recharge.ts';

/**
 * Builds the rows of three activities that share one weekly time window: daily gifts, weekly gifts
 * and rewards for the sum recharged. The two gift lists go through `giftOffers`, which turns a
 * priced gift into both an offer row and a product row. The tiers go through `besides` and
 * `rechargeTotals` instead, as nothing is bought there. The exported tables join the results by
 * table.
 */
const { GROUP, KIND, TAB } = ActivityConst;
/**
 * Offers and products are numbered from the activity's id times 100, so a new id here also
 * renumbers what players have already paid for.
 */
const [DAILY, WEEKLY, TOTAL] = [21_001, 21_002, 21_003];

const WHOLE_WEEK = { timeType: 1, time: [1, 7] } as const;
const shown = { ...WHOLE_WEEK, group: GROUP.LIMIT_ACTIVITY, listed: 1 } as const;

const daily = giftOffers(DAILY, {
  1: dailyGift('清晨薄礼', 1, 1, COIN),
  // The best offer of each day: it holds the goods of one for half as much again.
  2: dailyGift('日课小礼', 6, 1, ...goodsFor(9, COIN, STAR_PILL)),
  3: dailyGift('招贤之礼', 12, 2, RECRUIT_TICKET),
  4: dailyGift('精进之礼', 30, 2, STAR_IRON, RECRUIT_TICKET),
});
/**
 * Unlike `dailyGift`, `gift` sets `limitType` to 1, so the limit holds for the whole run. Where
 * two bare items stand, they share the value of the goods in equal parts.
 */
const weekly = giftOffers(WEEKLY, {
  1: gift('七日招贤礼', 30, 3, RECRUIT_TICKET),
  2: gift('七日升星礼', 68, 2, GREAT_STAR_STONE, STAR_IRON),
  3: gift('七日突破礼', 128, 2, GREAT_BREAK_STONE, RECRUIT_TICKET),
  4: gift('七日登仙礼', 328, 1, GREAT_BREAK_STONE, RECRUIT_TICKET),
});

/** What a week of recharging brings, by the sum. */
const TIERS = besides([
  [6, REFINE_STONE],
  [30, STAR_IRON],
  [98, RECRUIT_TICKET],
  [198, GREAT_STAR_STONE],
  [648, GREAT_BREAK_STONE],
  [1280, RECRUIT_TICKET],
]);

/**
 * The spreads below cannot overwrite each other: daily numbers start from 2_100_100 and weekly
 * ones from 2_100_200.
 */
export const tables = {
  ACTIVITY_TIME_FIG: {
    [DAILY]: {
      ...shown,
      name: '每日特惠',
      description: '每日特惠礼包，每天零点重置购买次数。\n购买后请及时领取；未领取的礼包会随信奉上。',
      kind: KIND.DIRECT_RECHARGE_TYEP,
      showType: TAB.NEW_SUBJECT_TYPE,
      theme: 'daily_offers',
      weight: 90,
    },
    [WEEKLY]: {
      ...shown,
      name: '七日直购',
      description: '超值礼包，每周一零点重置购买次数。\n购买后请及时领取；未领取的礼包会随信奉上。',
      kind: KIND.DIRECT_RECHARGE_TYEP,
      showType: TAB.DIRECT_PURCHASE_TYPE,
      theme: 'weekly_offers',
      tabPicture: 'showcase',
      weight: 80,
    },
    [TOTAL]: {
      ...shown,
      name: '累充豪礼',
      description: '一周之内累计充值，每满一档可领一份奖励。\n每周一零点重新累计；未领取的奖励会随信奉上。',
      kind: KIND.RECHARGE_TYPE,
      showType: TAB.NORMAL_RECHARGE,
      theme: 'recharge_total',
      weight: 70,
    },
  },
  DIRECT_BIG_RECHARGE_FIG: { ...daily.DIRECT_BIG_RECHARGE_FIG, ...weekly.DIRECT_BIG_RECHARGE_FIG },
  RECHARGE_FIG: { ...daily.RECHARGE_FIG, ...weekly.RECHARGE_FIG },
  RECH_REWARD_FIG: rechargeTotals(TOTAL, TIERS),
} satisfies TableData;
