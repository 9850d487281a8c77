/** The buttons that stand open: the rewards of every day, races, festivals, and what is there for everybody. */

import { activities, game, player, recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { SystemConst } from '#data/const/SystemConst';
import { unitsOf } from '#data/const/time';
import { DOT } from '#game/model/activity/RedDotState';
import { buildingWaits } from '../../build/baseNotices.ts';
import { type ActButtons, CORNER, open, type Strip, show } from './ActButton.ts';
import { activityPicture } from './actPictures.ts';
import { keepSmashedEggs } from './celebration.ts';
import {
  isBeyond,
  isEntryGateOpen,
  isExperienced,
  isFree,
  isInvited,
  isInvitedToFeast,
  isOpen,
} from './conditions.ts';

const { FEATURE_ID } = SystemConst;
const { ENTRY_INDEX, PROGRESS_GATE } = ActivityConst;

/**
 * Asked anew on each call, so the button and its red dot go by the current list.
 */
const loginDays = () => activities().getSignDay8List();

/** In the two largest units: 2天3时, 3时5分, 0分59秒. */
function timeLeft(ms: number): string {
  // Parts of a second are dropped before the split. 93,784,000 ms are 93,784 seconds, or 1 day, 2
  // hours, 3 minutes and 4 seconds, which gives 1天2时.
  const { days, hours, minutes, seconds } = unitsOf(Math.floor(ms / 1000));
  if (days > 0) return `${days}天${hours}时`;
  return hours > 0 ? `${hours}时${minutes}分` : `${minutes}分${seconds}秒`;
}

/**
 * The type takes its keys from the skin's group, so a button added there does not compile until it
 * has an entry here. The rules are functions because their answers change during play; results
 * count as true or false, whatever their type.
 */
export const dailyButtons: ActButtons<Strip['leftFrame']['fixedGrp']> = {
  openRankBtn: {
    shows: () => isInvited() && activities().isRankRaceOn(),
    waits: () => activities().hasServiceOpenRankReward(),
    onTap: open('SERVICE_OPEN_VIEW'),
  },
  recruitBtn: {
    // The button goes at the end of the event or as soon as all wishes are done, whichever comes
    // first. The time below therefore counts down from a positive number while it is shown.
    shows: () => isFree() && recruit().eventMsLeft() > 0 && !recruit().allWishesDone(),
    waits: () => buildingWaits(BuildConst.BUILD_KIND.RECRUIT),
    time: () => timeLeft(recruit().eventMsLeft()),
    onTap: open('RECRUIT_VIEW'),
  },
  signDay8Btn: {
    // An empty list hides the button too, since `some` finds nothing in it.
    shows: onBaseView => !onBaseView && loginDays().some(({ getted }) => !getted),
    waits: () => loginDays().some(({ canGet, getted }) => canGet && !getted),
    onTap: show('SIGN_DAY8'),
  },
  signInBtn: {
    shows: onBaseView => onBaseView && isEntryGateOpen(),
    waits: () => activities().redDots[DOT.SIGN_IN],
    // This asks the gate itself and not `isShown`, which is also false away from the base view.
    // The popup is thus requested whichever view is open.
    after() {
      if (isEntryGateOpen()) activities().showDailySignPopup();
    },
    onTap: show('SIGN_VIEW'),
  },
  sevenDayBtn: {
    shows: onBaseView => !onBaseView && isFree() && activities().hasWelfareRedDot(ENTRY_INDEX.SEVEN_TASK),
    waits: () => activities().hasSevenDayTaskReward(),
    onTap: show('SEVEN_TASK_UI'),
  },
  shareBtn: {
    // The comparison is strict: at the gate's own stage the button is still hidden.
    shows: onBaseView => onBaseView && GameGlobal.platform.canShare() && isBeyond(PROGRESS_GATE),
    waits: () => !player().isShareRewardClaimed(),
    onTap: open('SHARE_TIPS_VIEW'),
  },
  onlineRewardBtn: {
    shows: onBaseView => !onBaseView && game().daysSinceOpen <= 1,
    waits: () => activities().refreshOnlineRewardRedDot(),
    onTap: open('ONLINE_VIEW'),
  },
  exploitCoinBtn: {
    shows: onBaseView => !onBaseView && isFree() && isOpen(FEATURE_ID.EXPLOIT),
    // Without data yet, or with no free draws left, the result is falsy and the dot stays off.
    waits: () => activities().exploitCoin?.freeDraws,
    onTap: show('EXPLOIT_COIN_VIEW'),
  },
  prayTreeBtn: {
    shows: () => isEntryGateOpen() && activities().isPrayTreeUp(),
    waits: () => activities().prayTree?.actionsLeft || activities().hasPrayTreeReward(),
    onTap: show('PRAY_TREE_VIEW'),
  },
  celebrationBtn: {
    shows: () => isInvitedToFeast() && activities().celebration,
    waits: () =>
      activities().hasCelebrationLevelUp() ||
      activities().hasCelebrationRechargeReward() ||
      activities().hasCelebrationEggs() ||
      activities().hasCelebrationLoginReward() ||
      activities().hasCelebrationTaskReward(),
    picture: () => activityPicture(activities().celebration),
    after(isShown) {
      // With 2 eggs left, one counts as smashed: marks that already show one stay as they are,
      // others become 1, 0, 0. The fallback of 0 would mark all three as smashed, so this must not
      // run while there is no celebration.
      if (isShown) keepSmashedEggs(activities().celebration?.eggsLeft ?? 0);
    },
    onTap: show('CELEBRATION_MAIN_VIEW'),
  },
  newYearBtn: {
    // Asked first, since the question also finds out whether the player has been there today.
    shows: () => activities().isNewYearBuyRunning() && isInvitedToFeast(),
    // Reads what the question in `shows` has found out, so that one has to be asked before it.
    waits: () => activities().newYearBuyUnseenToday,
    dot: CORNER,
    onTap: show('NEWYEAR_BUY_MAIN_VIEW'),
  },
  miniBossBtn: { onTap: open('MINI_GAME_BOSS_MAIN') },
  helpBtn: {
    shows: onBaseView => onBaseView && isFree() && !GameGlobal.settings.hideActivities && isExperienced(),
    onTap() {
      if (!GameGlobal.settings.hideHelp) GameGlobal.viewer.open('HELP_WIN');
    },
  },
};
