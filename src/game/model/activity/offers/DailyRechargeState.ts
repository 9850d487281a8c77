/** Rewards for recharging so much within a day, and on several days. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { isWithinReach } from '#rules/conditions/sales';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { moneyAmount } from '../../common/realMoney.ts';
import type { Reply } from '../../Reply.ts';

/**
 * Holds two kinds of state: the panel of a day by activity, and milestones over several days by
 * amount. Panel rows come from the config table, with the state of each looked up by id, and the
 * check for a waiting reward reads those same rows. Milestone rewards are picked from their table
 * by price and level, then cut down to those that the remaining time still allows.
 */
type DailyState = Reply<'SC_DAILYRECH_PANEL'>;
type DailyRechargeMilestone = Reply<'SC_CON_RECARGE_INFO'>['milestones'][number];

export interface DailyRechargeRow {
  actId: number;
  id: number;
  rewards: readonly ItemCount[];
  /** To be recharged within a day; 0 for any amount. */
  money: number;
  /** What was recharged today. */
  recharge: number;
  /**
   * Names the amount where the row's price is above 0; a row without a price gets a text without
   * one.
   */
  des: string;
  /** Of `ActivityConst.RECHARGE_REWARD_STATE`. */
  statu: number;
}

/**
 * `UN_RECHARGE` also serves for rows that the panel does not mention.
 */
const { CANGET, UN_RECHARGE } = ActivityConst.RECHARGE_REWARD_STATE;

export class DailyRechargeState extends Family {
  /** By activity. */
  dailyRechargeStates: Partial<Record<number, DailyState>> = {};
  /** By the amount of a day. */
  dailyRechargeMilestones: Partial<Record<number, DailyRechargeMilestone>> = {};

  setDailyRechargeState(state: DailyState): void {
    this.dailyRechargeStates[state.actId] = state;
    activities().redDots[state.actId] = false;
  }

  setDailyRechargeMilestones({ milestones }: Reply<'SC_CON_RECARGE_INFO'>): void {
    // The whole map is replaced, so amounts that the reply leaves out are gone. Of two milestones
    // with the same `money` the later one stays.
    this.dailyRechargeMilestones = Object.fromEntries(milestones.map(one => [one.money, one]));
  }

  hasDailyRechargeReward(activity: number): boolean {
    return this.getDailyRechargeRows(activity).some(({ statu }) => statu === CANGET);
  }

  getDailyRechargeRows(activity: number): DailyRechargeRow[] {
    const state = this.dailyRechargeStates[activity];
    // Until the panel has come there are no rows, and so no reward to take either.
    if (!state) return [];
    return rowsOfActivity(ConfigUtil.getTable('DAILYRECH_FIG'), activity).map(
      ([id, { altPrice, price = 0, rewards }]) => {
        const money = moneyAmount({ altPrice, price });
        return {
          actId: activity,
          id,
          rewards,
          money,
          recharge: state.recharge,
          des:
            price > 0
              ? getText('DAILY_RECHARGE_CAN_GET_REWARD', money)
              : getText('DAILY_RECHARGE_FIRST_CAN_GET_REWARD'),
          statu: state.rows.find(row => row.id === id)?.state ?? UN_RECHARGE,
        };
      },
    );
  }

  getDailyRechargeMilestone(money: number): DailyRechargeMilestone | undefined {
    return this.dailyRechargeMilestones[money];
  }

  /** Of the level that the player is at, without the days to which the activity has no time any more. */
  getMilestonesInReach(activity: number, { day: days, level, money, status }: DailyRechargeMilestone) {
    // `endTime` is in seconds and the clock in milliseconds. An activity that is not open gets an
    // end of 0.
    const end = (activities().openActivities[activity]?.endTime ?? 0) * 1000;
    // Any status but `UN_RECHARGE` counts as done, `CANGET` among them.
    const progress = { days, isDone: status !== UN_RECHARGE, now: Util.serverNow(), end };
    return this.getMilestoneRewards(money, level).filter(({ day }) => isWithinReach(day, progress));
  }

  /** Day by day. */
  getMilestoneRewards(money: number, level: number): RowOf<'CONTINUE_DAILY_RECHARGE'>[] {
    // `money` has to equal the table's `price` exactly. A missing table gives an empty list, and
    // sorting works on a filtered copy, so the table keeps its order.
    return Object.values(ConfigUtil.getTable('CONTINUE_DAILY_RECHARGE') ?? {})
      .filter(row => row.price === money && row.level === level)
      .sort((a, b) => a.day - b.day);
  }
}
