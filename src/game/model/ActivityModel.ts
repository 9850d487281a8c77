/**
 * What the player sees of activities, offers and tasks. Their messages are still to come, so this is the state of a
 * player for whom no activity runs.
 */
import { BaseModel } from '#core/base/BaseModel';
import { ActivityConst } from '#core/const/ActivityConst';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { BaseActivityData } from './activity/BaseActivityData.ts';
import { MonthCardData } from './activity/MonthCardData.ts';

/** An activity that runs, by its row in the activity table. */
export interface RunningActivity {
  actId: number;
}

interface PrayAltar extends RunningActivity {
  /** Items 40288, 40302 and 40303. */
  currency: number;
  prayItems: number;
  robItems: number;
}

interface RelicSearch extends RunningActivity {
  /** The items of `ActivityConst.SEARCH_COST_ITEM`. */
  tickets: number;
  coins: number;
}

interface Celebration extends RunningActivity {
  eggsLeft: number;
  /** The items of `ActivityConst.CELEBRATION_ITEM`. */
  hammers: number;
  coins: number;
}

export interface MainTask {
  taskId: number;
  /** Of `ActivityConst.TASK_STATE`. */
  taskState: number;
  /** Of the chapter: the last chest that was taken. */
  taskProgress: number;
}

export interface SpecialGift {
  giftId: number;
  /** 2 once it was paid for and can be taken. */
  status: number;
  /** Seconds. */
  startTime: number;
}

const { FIRST_RECHARGE, MONTH_CARD } = ActivityConst.ENTRY_INDEX;

const no = (): boolean => false;

export class ActivityModel extends BaseModel {
  /** By activity id; small numbers stand for the welfare entries. */
  redDots: Partial<Record<number, boolean>> = {};
  readonly firstRecharge = new BaseActivityData();
  readonly monthCard = new MonthCardData();
  battlePasses: RunningActivity[] = [];

  /** The chapter stands first, its tasks follow. */
  mainTaskList: MainTask[] = [];

  specialGifts: SpecialGift[] = [];
  autoShownGiftIds: number[] = [];
  /** They open one after the other, when windows close. */
  pendingGiftNotices: number[] = [];

  /** Among rewards, this hero is shown as a card first; 0 for none. */
  highlightRewardItemId = 0;

  /** Draws take tickets, item 3001001. */
  luckyStar: (RunningActivity & { tickets: number }) | null = null;
  relicSearch: RelicSearch | null = null;
  serviceOpenRank: RunningActivity | null = null;
  celebration: Celebration | null = null;
  exploitCoin: { freeDraws: number } | null = null;
  /** The end is told in seconds. */
  prayTree: { endTime: number; actionsLeft: number } | null = null;
  newYearBuyUnseenToday = false;

  // ---- what runs

  getPrayAltar(): PrayAltar | null {
    return null;
  }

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

  getSignDay8List(): { canGet: boolean; getted: boolean }[] {
    return [];
  }

  hasServerOpenActivities = no;
  isNewYearBuyRunning = no;

  /** Only those that began today are news. */
  isActivitySeen(_activity: number): boolean {
    return true;
  }

  // ---- red dots

  /** `kind` is one of `ActivityConst.ENTRY_INDEX`. */
  hasWelfareRedDot(kind: number): boolean {
    if (GameGlobal.settings.restricted) return false;
    if (kind === FIRST_RECHARGE) return this.firstRecharge.hasRedDot();
    return kind === MONTH_CARD && this.monthCard.hasRedDot();
  }

  hasActivityRedDot(activity: number): boolean {
    return Boolean(this.redDots[activity]);
  }

  hasLookingRedDot = no;
  hasServerOpenActRedDot = no;
  hasHolidayRedDot = no;
  hasCombinedHubRedDot = no;
  hasRelicSearchRedDot = no;
  hasPrayAltarRedDot = no;
  hasRechargeVipRedDot = no;
  hasLuckyStarTaskReward = no;
  hasLuckyStarRechargeReward = no;
  hasBattlePassReward = no;
  hasBattlePassTaskReward = no;
  hasServiceOpenRankReward = no;
  hasSevenDayTaskReward = no;
  hasTargetTaskReward = no;
  hasPrayTreeReward = no;
  hasCelebrationLevelUp = no;
  hasCelebrationRechargeReward = no;
  hasCelebrationEggs = no;
  hasCelebrationLoginReward = no;
  hasCelebrationTaskReward = no;

  /** Rewards come due as time goes by; both are called every second. */
  refreshOnlineRewardRedDot = no;
  refreshLookingRedDots = no;

  // ---- tasks and pop-ups

  isFirstMainTaskPending(): boolean {
    return this.mainTaskList[0]?.taskId === 1;
  }

  /** False when no gift waits. */
  popPendingGift(): boolean {
    const gift = this.pendingGiftNotices.shift();
    if (gift !== undefined) GameGlobal.messager.dispatch(MessageConst.AUTO_SPECIAL_GIFT, gift, true);
    return gift !== undefined;
  }

  /** Offers that come with a stage or a level; `rule` is one of `ActivityConst.UNLOCK_RULE`. */
  firePopupOnProgress(_rule: number, _value: number): boolean {
    return false;
  }

  /** Reminds the player once a day of a sign-in that waits. */
  showDailySignPopup(): void {}

  // ---- a new day

  /** Asks for the pray tree on the first of its days. */
  checkPrayTreeWindow(): void {}

  emitNewYearBuyRefresh(): void {
    GameGlobal.messager.dispatch(MessageConst.NEW_YEAR_BUY_TIP_UPDATE);
  }
}
