/** Which activities run, and what of them waits for the player. Each family keeps its state in `activity/`. */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { ActivityConst } from '#core/const/ActivityConst';
import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import { families } from '#families/ActivityModel';
import type { ActivityCtrl } from '../ctrl/ActivityCtrl.ts';
import type { RunningActivity } from './activity/RunningActivity.ts';

export class ActivityModel extends BaseModel<ActivityCtrl> {
  /** By activity id; small numbers stand for the welfare entries. */
  redDots: Partial<Record<number, boolean>> = {};
  /** They open one after the other, when windows close. */
  pendingGiftNotices: number[] = [];
  /** Among rewards, this hero is shown as a card first; 0 for none. */
  highlightRewardItemId = 0;

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }

  // ---- what runs: nothing yet

  /** By activity id. */
  openActivities: Partial<Record<number, RunningActivity>> = {};

  getOpenActivitiesOfGroup(_group: number): RunningActivity[] {
    return [];
  }

  getOpenHolidayActivities(): RunningActivity[] {
    return this.getOpenActivitiesOfGroup(ActivityConst.GROUP.HOLIDAY_ACTIVITY);
  }

  getGroupTabsByShowType(group: number): RunningActivity[] {
    return this.getOpenActivitiesOfGroup(group);
  }

  getLimitGiftTabs(): RunningActivity[] {
    return this.getOpenActivitiesOfGroup(ActivityConst.GROUP.LIMIT_ACTIVITY);
  }

  getHolidayButtonIcon(): string {
    return '';
  }

  /** Only those that began today are news. */
  isActivitySeen(_activity: number): boolean {
    return true;
  }

  // ---- red dots

  hasActivityRedDot(activity: number): boolean {
    return Boolean(this.redDots[activity]);
  }

  hasHolidayRedDot(): boolean {
    return false;
  }

  hasCombinedHubRedDot(): boolean {
    return false;
  }

  // ---- pop-ups

  /** False when no gift waits. */
  popPendingGift(): boolean {
    const gift = this.pendingGiftNotices.shift();
    if (gift !== undefined) tell(MessageConst.AUTO_SPECIAL_GIFT, gift, true);
    return gift !== undefined;
  }

  /** Offers that come with a stage or a level; `rule` is one of `ActivityConst.UNLOCK_RULE`. */
  firePopupOnProgress(_rule: number, _value: number): boolean {
    return false;
  }

  /** Reminds the player once a day of a sign-in that waits. */
  showDailySignPopup(): void {}
}
