/** What of all activities waits for the player. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, common } from '#core/features';
import { tell } from '#core/news';
import { ActivityConst } from '#data/const/ActivityConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';

const { GROUP, KIND, LOOKING_ID } = ActivityConst;
const { ACTIVITY, EXPLOIT, HORCRUX, LOOKING } = SystemConst.FEATURE_ID;

/** Keys of the red dots for what has no activity id. */
export const DOT = { TARGET: 0, SIGN_IN: 1, ONLINE: 2, SIGN_DAY8: 3, SUPER_VIP: 5 } as const;
/** The welfare of every day; the eight days have a button of their own. */
const WELFARE = [DOT.TARGET, DOT.SIGN_IN, DOT.ONLINE];

/** Their buttons ask for themselves. */
const FESTIVALS: readonly number[] = [GROUP.HOLIDAY_ACTIVITY, GROUP.COMBINED_ACTIVITY];

/** What the player's bag or the day decides, and not the last message alone: by kind of activity. */
const DECIDED_NOW: Readonly<Partial<Record<number, (activity: number) => boolean>>> = {
  [KIND.DAILY_RECHARGE_TYPE]: activity => activities().hasDailyRechargeReward(activity),
  [KIND.LOOP_GIFT]: () => activities().hasAnyLoopGiftRedDot(),
  [KIND.LUCK_TURN_TYPE]: activity => activities().hasLuckTurnRedDot(activity),
  [KIND.TREASURE_MJ]: activity => activities().hasTreasureRedDot(activity),
  [KIND.ELITE_RECRUIT_TYPE]: activity => activities().hasEliteRecruitRedDot(activity),
  [KIND.SKY_LIGHT_TYPE]: activity => activities().hasProgressReward(activity),
  [KIND.TURN_RECHARGE]: activity => activities().hasTurn(activity),
  [KIND.CONSUMPTION_TURN_TYPE]: activity => activities().hasTurn(activity),
  [KIND.SELF_CHOOSE_TURN_TYPE]: activity => activities().hasSelfChooseTurnRedDot(activity),
};

const isOpen = (feature: FeatureId) => common().isSystemOpen(feature);

export class RedDotState extends Family {
  /** By activity id, or by a key of `DOT`. */
  redDots: Partial<Record<number, boolean>> = {};
  /** By group of activities, for their tab in the bottom bar, which has no button yet. */
  groupRedDots: Partial<Record<number, boolean>> = {};
  /** The activities of hubs count for their groups, too, once somebody has asked for the hubs. */
  hubCountingEnabled = false;

  /** To be called whenever a red dot has changed. */
  rollUpRedDots(): void {
    const { redDots } = this;
    this.groupRedDots = { [GROUP.TARGET]: WELFARE.some(key => redDots[key]) };
    if (this.hubCountingEnabled) this.countHubs();
    if (isOpen(EXPLOIT)) {
      const hasFreeDraw = (activities().exploitCoin?.freeDraws ?? 0) > 0;
      redDots[ActivityConst.BUILTIN_ACT_ID] = hasFreeDraw;
      this.groupRedDots[GROUP.EXPLOIT_COIN] = hasFreeDraw;
    }
    if (isOpen(LOOKING))
      this.groupRedDots[GROUP.LOOKING] = Object.values(LOOKING_ID).some(activity => redDots[activity]);
    if (isOpen(HORCRUX)) {
      const { id = 0 } = activities().getHorcruxWelfareActivity() ?? {};
      const waits = id > 0 && redDots[id];
      this.groupRedDots[GROUP.RECHARGE_VIP] = waits || activities().isSuperVipClaimable();
    }
    tell(MessageConst.REFRESH_TABBAR_SHINE);
  }

  /** Limited offers light no group. */
  private countHubs(): void {
    for (const { act_id, cfg } of activities().listOpenActivities()) {
      const { group = 0 } = cfg;
      this.groupRedDots[group] ||= group !== GROUP.LIMIT_ACTIVITY && Boolean(this.redDots[act_id]);
    }
  }

  hasAnyGroupRedDot(): boolean {
    return Object.entries(this.groupRedDots).some(([group, on]) => on && !FESTIVALS.includes(Number(group)));
  }

  hasActivityRedDot(activity: number): boolean {
    const row = activities().getActivityConfig(activity);
    if (!row) return false;
    return DECIDED_NOW[row.kind ?? 0]?.(activity) ?? Boolean(this.redDots[activity]);
  }

  /** Of a festival's tab. */
  hasHolidayActivityRedDot(activity: number): boolean {
    return isOpen(ACTIVITY) && this.hasActivityRedDot(activity);
  }

  hasHolidayRedDot(): boolean {
    return activities()
      .getOpenHolidayActivities()
      .some(({ act_id }) => this.hasHolidayActivityRedDot(act_id));
  }

  /** Tickets for digs and draws for heroes show on their tabs only. */
  hasCombinedHubRedDot(): boolean {
    return activities()
      .getOpenActivitiesOfGroup(GROUP.COMBINED_ACTIVITY)
      .some(({ act_id, cfg: { kind } }) => {
        if (kind === KIND.TREASURE_MJ) return activities().hasTreasureCall(act_id);
        return kind !== KIND.ELITE_RECRUIT_TYPE && this.hasActivityRedDot(act_id);
      });
  }
}
