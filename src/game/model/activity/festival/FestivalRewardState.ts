/** What festivals give for money, for jade that was spent, for days in the game and for places on a board. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

/**
 * Keeps the latest reply of each kind by activity id and turns spending and login days into reward
 * rows by comparing them with the tables. The handlers for rebates, spending and logins also set
 * the activity's red dot and then roll the dots up; the rank handler just stores. Rows are built
 * anew at each call and are empty until a reply for the activity has come.
 */
type Spending = Reply<'SC_CONSUMPTION_UPDATE_VO'>['state'];

export interface ConsumptionReward {
  id: number;
  actId: number;
  cfg: RowOf<'REWARD_CONSUMPTION_FIG'>;
  /** What the player has spent. */
  recharge: number;
  rewards: readonly ItemCount[];
  /**
   * Stays true after the reward is claimed, so it has to be read together with getted.
   */
  canGet: boolean;
  getted: boolean;
}

export interface SevenLoginReward {
  id: number;
  actId: number;
  des: string;
  rewards: readonly ItemCount[];
  /** The day that it takes, and the days on which the player has come. */
  day: number;
  loginDay: number;
  canGet: boolean;
  getted: boolean;
}

/**
 * Works for both kinds of rows, which share these two flags.
 */
const waits = ({ canGet, getted }: { canGet: boolean; getted: boolean }) => canGet && !getted;

export class FestivalRewardState extends Family {
  // All by activity id.
  rebateStates: Partial<Record<number, Reply<'SC_RECHARGE_REBATE'>>> = {};
  consumptionStates: Partial<Record<number, Spending>> = {};
  sevenLoginStates: Partial<Record<number, Reply<'SC_SEVEN_LOGIN_REWARD_INFO'>>> = {};
  rechargeRankStates: Partial<Record<number, Reply<'SC_RECHARGE_RANK_INFO'>>> = {};

  onRechargeRebate(state: Reply<'SC_RECHARGE_REBATE'>): void {
    this.rebateStates[state.actId] = state;
    activities().redDots[state.actId] = state.rebateNum > 0;
    activities().rollUpRedDots();
  }

  /** Tells whose it was. */
  onConsumptionState({ state }: Reply<'SC_CONSUMPTION_UPDATE_VO'>): number {
    // Wrapped as a list of one, so that a single update takes the same path as the full list.
    this.onConsumptionStates({ states: [state] });
    return state.actId;
  }

  onConsumptionStates({ states }: Reply<'SC_TURN_CONSUMPTION_INFO_VO'>): void {
    for (const state of states) {
      // Must be stored before the next line, because getConsumptionRows reads the state from here.
      this.consumptionStates[state.actId] = state;
      activities().redDots[state.actId] = this.getConsumptionRows(state.actId).some(waits);
    }
    // Once after the loop is enough, since each dot is set by then.
    activities().rollUpRedDots();
  }

  onSevenLoginState(state: Reply<'SC_SEVEN_LOGIN_REWARD_INFO'>): void {
    this.sevenLoginStates[state.actId] = state;
    // Reads the state stored just above, so the order matters here as well.
    activities().redDots[state.actId] = this.getSevenLoginRows(state.actId).some(waits);
    activities().rollUpRedDots();
  }

  onRechargeRank(state: Reply<'SC_RECHARGE_RANK_INFO'>): void {
    this.rechargeRankStates[state.actId] = state;
  }

  /** What was claimed comes last. */
  getConsumptionRows(activity: number): ConsumptionReward[] {
    const state = this.consumptionStates[activity];
    if (!state) return [];
    // Ids are made numbers because the claimed list is searched by strict equality. With 500
    // spent, a need of 300 can be got and one of 600 cannot. If row 1 of rows 1, 2 and 3 is
    // claimed, the order becomes 2, 3, 1.
    return ConfigUtil.activityRows(activity)
      .map(({ config, id }) => ({
        id: Number(id),
        actId: config.actId,
        cfg: config,
        recharge: state.spent,
        rewards: config.rewards,
        canGet: state.spent >= config.need,
        getted: state.claimed.includes(Number(id)),
      }))
      .sort((a, b) => Number(a.getted) - Number(b.getted) || a.id - b.id);
  }

  getSevenLoginRows(activity: number): SevenLoginReward[] {
    const state = this.sevenLoginStates[activity];
    if (!state) return [];
    // Rows keep the order of rowsOfActivity, claimed or not. With 3 login days, the rewards for
    // days 1 to 3 can be got and day 4 cannot.
    return rowsOfActivity(ConfigUtil.getTable('LOGIN_REWARD_FIG'), activity).map(
      ([id, { day, description, rewards }]) => ({
        id,
        actId: activity,
        des: description,
        rewards,
        day,
        loginDay: state.loginDays,
        canGet: state.loginDays >= day,
        getted: state.claimed.includes(id),
      }),
    );
  }
}
