/** Rewards for all that was recharged during an activity, or for recharging on several days. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { Util } from '#core/utils/Util';
import { DAY } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { isWithinReach } from '#rules/conditions/sales';
import { moneyAmount, pricedDescription } from '../../common/realMoney.ts';
import type { Reply } from '../../Reply.ts';

/**
 * Merges the replies into one state for each activity and recounts the red dots of all of them.
 * Rows are built from the config rows of the activity, so they are listed even before a state has
 * come, with nothing recharged, reached or claimed. The times of the open activity decide which
 * day it is and whether the days needed can still be reached.
 */
type RechargeState = Reply<'SC_RECHARGE_ACTIVITY_PANEL_DATA'>['states'][number];

export interface RechargeDayReward {
  id: number;
  activity: number;
  money: number;
  /** What was recharged, and on how many days; `dayNeed` is 0 where only the sum counts. */
  recharge: number;
  dayNeed: number;
  days: number;
  /** Of the activity; its first day is 0. */
  nowDay: number;
  /**
   * The state's `isToday`; the reach check takes it as `isDone`.
   */
  isRech: boolean;
  /** Fewer days are left than it still takes. */
  tooLate: boolean;
  des: string;
  rewards: readonly ItemCount[];
  /**
   * Stays true after the claim, so a reward waits only while `getted` is false.
   */
  canGet: boolean;
  getted: boolean;
}

export class RechargeRewardState extends Family {
  rechargeRewardStates: RechargeState[] = [];

  setRechargeRewardStates({ states }: Reply<'SC_RECHARGE_ACTIVITY_PANEL_DATA'>): void {
    // A reply may name only some activities; the others keep their state. With 1 and 2 known, a
    // reply for 2 and 3 leaves the old 1, the new 2 and 3.
    const known = new Map(this.rechargeRewardStates.map(state => [state.actId, state]));
    for (const state of states) known.set(state.actId, state);
    this.rechargeRewardStates = [...known.values()];
    for (const { actId, claimed, reached } of this.rechargeRewardStates)
      activities().redDots[actId] = claimed.length < reached.length;
    activities().rollUpRedDots();
  }

  /** What was claimed comes last. */
  getRechargeDayRewards(activity: number): RechargeDayReward[] {
    const state = this.rechargeRewardStates.find(({ actId }) => actId === activity);
    // An activity that is not open gets 0 for both times.
    const { startTime = 0, endTime = 0 } = activities().openActivities[activity] ?? {};
    // Seconds become milliseconds here to match the clock. At 36 hours after the start `nowDay` is
    // 1.
    const [start, end, now] = [startTime * 1000, endTime * 1000, Util.serverNow()];
    const { days = 0 } = state ?? {};
    const isDone = Boolean(state?.isToday);
    return activities()
      .getDayRewardRows(activity)
      .map(({ config, id }) => {
        const getted = Boolean(state?.claimed.includes(id));
        // A row without `daysNeeded` depends on the sum alone.
        const dayNeed = config.daysNeeded ?? 0;
        return {
          id,
          activity,
          money: moneyAmount(config),
          recharge: state?.recharge ?? 0,
          dayNeed,
          days,
          nowDay: Math.floor((now - start) / DAY),
          isRech: isDone,
          tooLate: !isWithinReach(dayNeed, { days, isDone, now, end }),
          des: pricedDescription(config),
          rewards: config.rewards,
          canGet: getted || Boolean(state?.reached.includes(id)),
          getted,
        };
      })
      .sort((a, b) => Number(a.getted) - Number(b.getted) || a.id - b.id);
  }
}
