/** The buttons that fold away at the top: a row of activities, and a column of what is paid for. */

import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import { type ActButtons, CORNER, open, type Strip, show } from './ActButton.ts';
import { activityPicture } from './actPictures.ts';
import { canOffer, canSell, isFree, isInvited, isInvitedToFeast, isOpen } from './conditions.ts';

/**
 * Two tables of buttons whose conditions, waiting marks and pictures ask the `activities()` model
 * afresh at each call. The small helpers hold queries that several callbacks share, so that
 * showing and waiting look at the same lists. Where a `shows` joins several tests, the gates from
 * conditions.ts stand first, so the activity queries run only for players who pass them.
 */
const { FEATURE_ID } = SystemConst;
const { ENTRY_INDEX, GROUP, TASK_KIND } = ActivityConst;

const carnivals = () => activities().getOpenActivitiesOfGroup(GROUP.COMBINED_ACTIVITY);
const investPlans = () => activities().getGroupTabsByShowType(GROUP.INVEST_PLAN);
/**
 * Takes a whole tab, so that it can be handed straight to `some`, but reads only its `type`.
 */
const offerWaits = ({ type }: { type: number }) => activities().hasShowTypeRedDot(type);
/**
 * The battle pass and its daily tasks share this condition, so both buttons come and go together.
 */
const hasBattlePass = () => canSell() && isInvited() && activities().hasWelfareRedDot(ENTRY_INDEX.GOD_TRIAL);

export const rowButtons: ActButtons<Strip['upperGrp']['rowFrame']['rowGrp']> = {
  limitGiftBtn: {
    shows: () => canSell() && isInvitedToFeast() && activities().getLimitGiftTabs().length > 0,
    waits: () => activities().getLimitGiftTabs().some(offerWaits),
    onTap: open('LIMIT_GIFT'),
  },
  lookingBtn: {
    shows: () => isFree() && isOpen(FEATURE_ID.LOOKING),
    waits: () => activities().hasLookingRedDot(),
    onTap: open('LOOKING_VIEW'),
  },
  newServerBtn: {
    shows: () => isInvited() && activities().hasServerOpenActivities(),
    waits: () => activities().hasServerOpenActRedDot(),
    onTap: open('NEW_SERVER_ACT_VIEW'),
  },
  holidayBtn: {
    shows: () => isInvited() && activities().getOpenHolidayActivities().length > 0,
    waits: () => activities().hasHolidayRedDot(),
    picture: () => activities().getHolidayButtonIcon(),
    onTap: open('HOLIDAY_MAIN_VIEW'),
  },
  combinedBtn: {
    // Opens the same window as holidayBtn; the group handed to `open` is what tells the two apart.
    shows: () => isInvited() && carnivals().length > 0,
    waits: () => activities().hasCombinedHubRedDot(),
    onTap: open('HOLIDAY_MAIN_VIEW', GROUP.COMBINED_ACTIVITY),
  },
  luckyStarBtn: {
    // The activity object itself is the condition: without one the button stays away, and
    // `picture` reads the same field.
    shows: () => isInvited() && activities().luckyStar,
    waits: () => activities().hasLuckyStarTaskReward() || activities().hasLuckyStarRechargeReward(),
    picture: () => activityPicture(activities().luckyStar),
    onTap: open('LUCKY_STAR'),
  },
  relicSearchBtn: {
    shows: () => isInvited() && activities().relicSearch,
    waits: () => activities().hasRelicSearchRedDot(),
    picture: () => activityPicture(activities().relicSearch),
    onTap: show('RELIC_SEARCH_MAIN_VIEW'),
  },
  prayAltarBtn: {
    shows: () => isInvited() && activities().getPrayAltar(),
    waits: () => activities().hasPrayAltarRedDot(),
    dot: CORNER,
    onTap: open('PRAY_ALTAR_MAIN_VIEW'),
  },
};

export const sideButtons: ActButtons<Strip['upperGrp']['sideFrame']['sideGrp']> = {
  investBtn: {
    shows: () => isInvited() && investPlans().length > 0,
    // A plan waits if it has a red dot or was not seen yet, so one unseen plan marks the button
    // even when no dot is set.
    waits: () =>
      investPlans().some(({ actId }) => activities().redDots[actId] || !activities().isActivitySeen(actId)),
    onTap: open('INVEST_PLAN_VIEW'),
  },
  battlePassBtn: {
    shows: hasBattlePass,
    waits: () => activities().hasBattlePassReward(),
    // Decides at the tap by the number of passes: two or more open the main view, a single one is
    // shown directly by its actId, and with none nothing happens.
    onTap() {
      const [pass, ...others] = activities().battlePasses;
      if (others.length > 0) GameGlobal.viewer.open('GOD_TRIAL_MAIN_VIEW');
      else if (pass) GameGlobal.viewer.show('GOD_TRIAL_VIEW', pass.actId);
    },
  },
  dailyTaskBtn: {
    shows: hasBattlePass,
    waits: () => activities().hasBattlePassTaskReward(),
    onTap: open('DAILY_TASK_UI', TASK_KIND.DAILY_TASK),
  },
  monthCardBtn: {
    shows: () => isInvited() && canOffer(ENTRY_INDEX.MONTH_CARD),
    waits: () => activities().monthCard.hasClaimable(),
    // The unseen flag is cleared before the window opens, so the window already finds the card
    // marked as seen.
    onTap() {
      activities().monthCard.setUnseen(false);
      GameGlobal.viewer.open('MONTH_CARD_WIN');
    },
  },
  vipBtn: {
    // Has no `shows`, so this table sets no condition for it.
    waits: () => activities().hasRechargeVipRedDot(),
    dot: CORNER,
    onTap: open('RECHARGE_VIP_VIEW'),
  },
};
