/** Signing in, time online, the first recharge and the month cards. */
import { Family } from '#core/base/Family';
import { activities, player } from '#core/features';
import { changesAt } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { dateOf, MINUTE, momentOf } from '#data/const/time';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';
import { FirstRechargeData } from '../newcomer/FirstRechargeData.ts';
import { DOT } from '../RedDotState.ts';
import { MonthCardData } from './MonthCardData.ts';

const { FIRST_RECHARGE, GOD_TRIAL, MONTH_CARD, SEVEN_TASK } = ActivityConst.ENTRY_INDEX;

export interface SignDay8 {
  id: number;
  cfg: RowOf<'LOGIN_GIFT_FIG'>;
  rewards: readonly ItemCount[];
  /** The day has come. */
  canGet: boolean;
  getted: boolean;
  tomor: boolean;
}

export interface OnlineReward {
  id: number;
  cfg: RowOf<'ONLINE_GIFT_FIG'>;
  getted: boolean;
}

export class WelfareState extends Family {
  readonly firstRecharge = new FirstRechargeData();
  readonly monthCard = new MonthCardData();

  /** Of `SIGN_GIFT_FIG`: today's row, and those of the month for which the player has signed in. */
  signDay = 0;
  signedDays: number[] = [];
  signDay8Rows: SignDay8[] = [];

  /** Seconds online when the server told it, and when that was, in milliseconds. */
  onlineSeconds = 0;
  onlineReplyTime = 0;
  onlineClaimedIds: number[] = [];

  onWelfareInfo(reply: Reply<'SC_ACTIVITY_DATA'>): void {
    this.onlineSeconds = reply.onlineTime;
    this.onlineReplyTime = Util.serverNow();
    this.onlineClaimedIds = reply.onlineIds;
    this.signDay = reply.signDay;
    this.monthCard.setCardInfo({ cardInfo: reply.monthCards });
    this.onSignIn(reply);
  }

  onOnlineRewardClaimed({ ids }: Reply<'SC_ONLINE_REWARD_UPDATE'>): void {
    this.onlineClaimedIds = ids;
  }

  onFirstRecharge(reply: Reply<'SC_FIRST_RECHARGE_INFO'>): void {
    this.firstRecharge.update(reply);
  }

  onMonthCard(reply: Reply<'SC_MONTH_CARD_UPDATE'>): void {
    this.monthCard.setCardInfo(reply);
  }

  onSignIn({ signDays }: Reply<'SC_SIGN_REWARD_UPDATE'>): void {
    this.signedDays = signDays;
    activities().redDots[DOT.SIGN_IN] = !signDays.includes(this.signDay);
    activities().rollUpRedDots();
  }

  /** The rows of the present month. Not every year has a 29th of February. */
  getSignMonth(): RowOf<'SIGN_GIFT_FIG'>[] {
    const month = ConfigUtil.getField('SIGN_GIFT_FIG', this.signDay, 'month', 0);
    const [year] = dateOf(Util.serverNow());
    const [, , lastDay] = dateOf(momentOf([year, month + 1, 0]));
    return Object.entries(ConfigUtil.getTable('SIGN_GIFT_FIG') ?? {})
      .filter(([id, row]) => row.month === month && Number(id) % 100 <= lastDay)
      .map(([id, row]) => ({ ...row, id: Number(id) }));
  }

  onSignDay8({ days }: Reply<'SC_LOGIN_AWARD_INFO'>): void {
    const { loginDays } = player();
    this.signDay8Rows = Object.entries(ConfigUtil.getTable('LOGIN_GIFT_FIG') ?? {}).map(([key, cfg]) => {
      const id = Number(key);
      const canGet = id <= loginDays;
      const getted = canGet && !days.includes(id);
      return { id, cfg, rewards: cfg.rewards, canGet, getted, tomor: id === loginDays + 1 };
    });
    activities().redDots[DOT.SIGN_DAY8] = this.signDay8Rows.some(({ canGet, getted }) => canGet && !getted);
    activities().rollUpRedDots();
  }

  getSignDay8List(): SignDay8[] {
    return this.signDay8Rows;
  }

  // ---- time online

  getOnlineRewardRows(): OnlineReward[] {
    return Object.entries(ConfigUtil.getTable('ONLINE_GIFT_FIG') ?? {}).map(([key, cfg]) => ({
      id: Number(key),
      cfg,
      getted: this.onlineClaimedIds.includes(Number(key)),
    }));
  }

  /** Milliseconds. */
  get onlineTime(): number {
    return this.onlineSeconds * 1000 + Util.serverNow() - this.onlineReplyTime;
  }

  /** Milliseconds until it can be taken; 0 once it can. */
  onlineTimeLeft({ cfg }: OnlineReward): number {
    const left = cfg.minutes * MINUTE - this.onlineTime;
    if (left > 0) changesAt(Util.serverNow() + left);
    return Math.max(0, left);
  }

  /** Rewards come due as time goes by: called every second. */
  refreshOnlineRewardRedDot(): boolean {
    const isDue = this.getOnlineRewardRows().some(row => !row.getted && this.onlineTimeLeft(row) === 0);
    const { redDots } = activities();
    if (Boolean(redDots[DOT.ONLINE]) !== isDue) {
      redDots[DOT.ONLINE] = isDue;
      activities().rollUpRedDots();
    }
    return isDue;
  }

  // ---- offers on the main screen

  /** Whether its button is there; `kind` is one of `ActivityConst.ENTRY_INDEX`. */
  hasWelfareRedDot(kind: number): boolean {
    if (GameGlobal.settings.restricted) return false;
    if (kind === FIRST_RECHARGE) return this.firstRecharge.hasRedDot();
    if (kind === GOD_TRIAL) return activities().battlePasses.some(({ isShown }) => isShown);
    if (kind === SEVEN_TASK) return activities().sevenDayTasks !== null;
    return kind === MONTH_CARD && this.monthCard.hasRedDot();
  }
}
