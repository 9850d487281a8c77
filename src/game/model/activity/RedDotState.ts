/** What of all activities waits for the player. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, common } from '#core/features';
import { tell } from '#core/news';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import type { GroupMember } from './OpenActivityState.ts';

const { GROUP, KIND, LOOKING_ID } = ActivityConst;
const { ACTIVITY, EXPLOIT, LOOKING } = SystemConst.FEATURE_ID;

/** Keys of the red dots for what has no activity id. */
export const DOT = { TARGET: 0, SIGN_IN: 1, ONLINE: 2, SIGN_DAY8: 3, SUPER_VIP: 5 } as const;
/** The welfare of every day; the eight days have a button of their own. */
const WELFARE = [DOT.TARGET, DOT.SIGN_IN, DOT.ONLINE];

/** What the player's bag or the day decides, and not the last message alone: by kind of activity. */
const DECIDED_NOW: Readonly<Partial<Record<number, (activity: number) => boolean>>> = {
  [KIND.LOOP_GIFT]: activity => activities().hasLoopGiftRedDot(activity),
  [KIND.COMBINED_BOSS_TYPE]: activity => activities().hasHuntRedDot(activity),
  [KIND.TREASURE_MJ]: activity => activities().hasTreasureRedDot(activity),
  [KIND.ELITE_RECRUIT_TYPE]: activity => activities().hasEliteRecruitRedDot(activity),
  [KIND.SKY_LIGHT_TYPE]: activity => activities().hasProgressReward(activity),
  [KIND.TURN_RECHARGE]: activity => activities().hasTurn(activity),
  [KIND.CONSUMPTION_TURN_TYPE]: activity => activities().hasTurn(activity),
  [KIND.SELF_CHOOSE_TURN_TYPE]: activity => activities().hasSelfChooseTurnRedDot(activity),
};

const isOpen = (feature: typeof ACTIVITY | typeof EXPLOIT | typeof LOOKING) => common().isSystemOpen(feature);

export class RedDotState extends Family {
  /** By activity id, or by a key of `DOT`. */
  redDots: Partial<Record<number, boolean>> = {};
  /** By group of activities, for their tab in the bottom bar, which has no button yet. */
  groupRedDots: Partial<Record<number, boolean>> = {};

  /** To be called whenever a red dot has changed. */
  rollUpRedDots(): void {
    const { redDots } = this;
    this.groupRedDots = { [GROUP.TARGET]: WELFARE.some(key => redDots[key]) };
    if (isOpen(EXPLOIT)) {
      const hasFreeDraw = (activities().exploitCoin?.freeDraws ?? 0) > 0;
      redDots[ActivityConst.BUILTIN_ACT_ID] = hasFreeDraw;
      this.groupRedDots[GROUP.EXPLOIT_COIN] = hasFreeDraw;
    }
    if (isOpen(LOOKING))
      this.groupRedDots[GROUP.LOOKING] = Object.values(LOOKING_ID).some(activity => redDots[activity]);
    tell(MessageConst.REFRESH_TABBAR_SHINE);
  }

  hasActivityRedDot(activity: number): boolean {
    const row = activities().getActivityConfig(activity);
    if (!row) return false;
    return DECIDED_NOW[row.kind ?? 0]?.(activity) ?? Boolean(this.redDots[activity]);
  }

  hasHolidayRedDot(): boolean {
    return this.hasMemberRedDot(activities().getOpenHolidayActivities());
  }

  hasCombinedHubRedDot(): boolean {
    return this.hasMemberRedDot(activities().getOpenActivitiesOfGroup(GROUP.COMBINED_ACTIVITY));
  }

  hasMemberRedDot(members: readonly GroupMember[]): boolean {
    return isOpen(ACTIVITY) && members.some(({ act_id }) => this.hasActivityRedDot(act_id));
  }
}
