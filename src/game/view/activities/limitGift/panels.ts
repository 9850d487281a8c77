/** What the tabs of the limited offers show, by the way in which an activity is shown. */

import { activities, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { TextElement } from '#engine';
import { ActivityListPanel } from '../ActivityListPanel.ts';
import { ActivityTabsPanel, type MakePanel } from '../ActivityTabsPanel.ts';
import { HolidayEliteRecruit } from '../holiday/recruit/HolidayEliteRecruit.ts';
import { HolidayConsumption } from '../holiday/rewards/HolidayConsumption.ts';
import { HolidayRechargeSevenDay } from '../holiday/rewards/HolidayRechargeSevenDay.ts';
import { ExchangeItemRender } from './ExchangeItemRender.ts';
import { LimitCumulativeRechargeView } from './LimitCumulativeRechargeView.ts';
import { LimitDailyRecharge } from './LimitDailyRecharge.ts';
import { LimitGiftItemRenderer2 } from './LimitGiftItemRenderer2.ts';
import { LimitLoopGift } from './LimitLoopGift.ts';
import { LimitTurnMainView } from './LimitTurnMainView.ts';
import { SingleRechargeItemRender } from './SingleRechargeItemRender.ts';

/**
 * Holds functions that build panels, so that none is made before its entry is called with an
 * activity. Some tabs share a function, and two of them lead to panels with tabs of their own,
 * where the kind of an activity picks the panel. The lists get their rows and their summary as
 * functions too, which read the current state whenever they are called.
 */
const { KIND, TAB } = ActivityConst;
const AMOUNT = { textColor: 0x8a2419 };

const gifts: MakePanel = activity =>
  new ActivityListPanel({
    activity,
    cell: LimitGiftItemRenderer2,
    rows: () => activities().getRechargeGiftRows(activity),
  });

const rechargeRewards: MakePanel = activity => new LimitCumulativeRechargeView(activity);

/** Of what the exchange takes: that is the second of them where there are two. */
function ownedTokens(): TextElement[] {
  // With a single entry, `second` falls back to the first; with none, both are undefined and so is
  // the id passed on.
  const [first, second = first] = activities().getShowTypeEntries(TAB.EXCHANGE_GIFTS_TYPE);
  // The token is the first number in the first cost of the first row; other rows are not looked
  // at. Without it the summary stays empty.
  const [token] = activities().getExchangeRows(second?.actId)[0]?.cost[0] ?? [];
  if (!token) return [];
  return [
    { text: `拥有${ConfigUtil.getItem(token)?.name ?? ''} ` },
    { text: `${items().countInBag(token)}`, style: AMOUNT },
  ];
}

/**
 * The activity passed in is not used: the inner tabs are found through the tab type, and each gets
 * its own activity.
 */
const rechargeAndExchange: MakePanel = () =>
  new ActivityTabsPanel(TAB.EXCHANGE_GIFTS_TYPE, {
    [KIND.SINGLE_RECHARGE_TYPE]: activity =>
      new ActivityListPanel({
        activity,
        cell: SingleRechargeItemRender,
        rows: () => activities().getSingleRechargeRows(activity),
        summary: ownedTokens,
      }),
    [KIND.EXCHANGE_TYPE]: activity =>
      new ActivityListPanel({
        activity,
        cell: ExchangeItemRender,
        rows: () => activities().getExchangeRows(activity),
        summary: ownedTokens,
        isTimeless: true,
      }),
  });

/**
 * Partial, so a tab without an entry yields undefined, and whoever looks one up must reckon with
 * that.
 */
export const panels: Partial<Record<number, MakePanel>> = {
  [TAB.NEW_SUBJECT_TYPE]: gifts,
  [TAB.DIRECT_PURCHASE_TYPE]: gifts,
  [TAB.NORMAL_RECHARGE_TYPE]: rechargeRewards,
  [TAB.NORMAL_RECHARGE]: rechargeRewards,
  [TAB.DAY_RECHARGE]: rechargeRewards,
  [TAB.DAY_FRISTCHARGE_TYPE]: activity => new LimitDailyRecharge(activity),
  [TAB.EXCHANGE_GIFTS_TYPE]: rechargeAndExchange,
  // Takes no activity, as this panel makes its own wheels by kind.
  [TAB.TURN]: () => new LimitTurnMainView(),
  [TAB.LOOP_GIFT_TYPE]: activity => new LimitLoopGift(activity),
  [TAB.ZHAOMU]: activity => new HolidayEliteRecruit(activity),
  [TAB.CONSUMPTION_TYPE]: activity => new HolidayConsumption(activity),
  [TAB.SEVEN_HAPPY]: activity => new HolidayRechargeSevenDay(activity),
};
