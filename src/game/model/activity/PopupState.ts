/** Activities that make themselves known: after the login, at a stage or a level, and the sign-in once a day. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, battles, carbon, common, game, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { deviceStorage } from '#core/utils/deviceStorage';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { GameConst } from '#data/const/GameConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RowOf } from '#data/tables/Tables';
import { isRunning } from './OpenActivityState.ts';
import { endOfGift } from './offers/SpecialGiftState.ts';
import { DOT } from './RedDotState.ts';

type Tip = RowOf<'ACTIVITY_TIPS'>;
/** Activity id to the time, in milliseconds, at which it last made itself known. */
type Marks = Record<number, number>;

const { ACT_START_DAY, HERO_LEVEL, PASS_LEVEL } = ActivityConst.UNLOCK_RULE;
const FIRST_DAY = 1;
/** Milliseconds until an offer looks again whether the screen is the player's. */
const GIFT_PAUSE = 1000;

const isInvited = () =>
  activities().mayPopUp && !GameGlobal.settings.restricted && !GameGlobal.settings.hideActivities;
/** The battle screen is the player's as soon as it knows what the heroes have earned meanwhile. */
const isReady = () => Boolean(battles().idleInfo?.receivedAt);
const tips = (): Tip[] => Object.values(ConfigUtil.getTable('ACTIVITY_TIPS') ?? {});
const open = (activity: number) => () => void GameGlobal.viewer.open('HOLIDAY_TIPS_VIEW', activity);
const runs = (activity: number) => {
  const status = activities().openActivities[activity];
  return status !== undefined && isRunning(status);
};

export class PopupState extends Family {
  loginPopupsShown = false;
  /** Those that still wait for a stage or a level. */
  progressPopups: Tip[] | null = null;
  /** They open one after the other, when windows close. */
  pendingGiftNotices: number[] = [];
  /** Among rewards, this hero is shown as a card first; 0 for none. */
  highlightRewardItemId = 0;

  /** Whether windows may open by themselves at all. */
  get mayPopUp(): boolean {
    return !GameGlobal.settings.isQuiet;
  }

  /** Once in a run of the game, as soon as the battle screen is the player's. */
  showLoginPopups(): void {
    if (this.loginPopupsShown || !isInvited() || !common().isSystemOpen(SystemConst.FEATURE_ID.ACTIVITY))
      return;
    if (!isReady()) return;
    this.loginPopupsShown = true;
    const due = tips()
      .filter(isDueAtLogin)
      .sort((a, b) => (b.type ?? 0) - (a.type ?? 0));
    rememberPopups(due.map(({ activity }) => activity));
    // Whoever is busy already is left alone for the day.
    if (GameGlobal.viewer.hasFullScreenView()) return;
    for (const { activity } of due) tell(MessageConst.AUTO_POPUP_FUNC, open(activity));
    if (activities().invitesToLuckyStar)
      tell(MessageConst.AUTO_POPUP_FUNC, () => GameGlobal.viewer.open('LUCKY_GO_VIEW'));
  }

  /** `rule` is one of `ActivityConst.UNLOCK_RULE`: the stages won, or the level. Tells whether something will open. */
  firePopupOnProgress(rule: number, value: number): boolean {
    this.progressPopups ??= tips().filter(isAhead);
    const next = this.progressPopups.find(({ level, mode }) => mode === rule && level === value);
    if (!next) return false;
    this.progressPopups = this.progressPopups.filter(tip => tip !== next);
    tell(MessageConst.AUTO_POPUP_FUNC, () => {
      if (runs(next.activity)) open(next.activity)();
    });
    return true;
  }

  /** Reminds the player once a day of a sign-in that waits. */
  showDailySignPopup(): void {
    if (!isInvited() || game().daysSinceOpen <= FIRST_DAY) return;
    if (!isReady()) return;
    const today = Util.todayStart();
    if (!activities().redDots[DOT.SIGN_IN] || LocalDataUtil.getRoleValue('SIGN_DAILY_TIPS', 0) === today)
      return;
    // The tutorial, fights and whatever the player is reading go first; the next look at the buttons tries again.
    const { viewer } = GameGlobal;
    if (viewer.topViewId() !== 'BUILD_VIEW' && !viewer.getView('BATTLE_UI')?.isQuiet()) return;
    LocalDataUtil.setRoleValue('SIGN_DAILY_TIPS', today);
    // The page that has its button may be about to open, and would lie above it.
    session.after(0, () => void viewer.open('SIGN_VIEW'));
  }

  /** Of the gifts that are offered to this player: that which ends next, in the last group that has one. */
  autoOpenSpecialGift(): void {
    if (!isInvited()) return;
    if (!isReady()) {
      session.after(GIFT_PAUSE, () => activities().autoOpenSpecialGift());
      return;
    }
    const { viewer } = GameGlobal;
    const [next] = activities()
      .specialGifts.map(gift => ({
        giftId: gift.giftId,
        group: ConfigUtil.getField('POPUP_GIFT_FIG', gift.giftId, 'group', 0),
        left: Util.remainingMs(endOfGift(gift)),
      }))
      .filter(({ left }) => left > 0)
      .sort((a, b) => b.group - a.group || a.left - b.left);
    if (!next || viewer.hasFullScreenView()) return;
    if (viewer.getView('GUIDE_UTIL_UI')) this.pendingGiftNotices.push(next.giftId);
    else viewer.open('SPECIAL_GIFT_VIEW', next.giftId);
  }

  clearHighlightRewardItem(): void {
    this.highlightRewardItemId = 0;
  }

  /** False when no gift waits. */
  popPendingGift(): boolean {
    const gift = this.pendingGiftNotices.shift();
    if (gift !== undefined) tell(MessageConst.AUTO_SPECIAL_GIFT, gift, true);
    return gift !== undefined;
  }
}

function isDueAtLogin({ activity, mode = 0 }: Tip): boolean {
  const status = activities().openActivities[activity];
  if (mode > ACT_START_DAY || !status || !isRunning(status)) return false;
  if (mode === ACT_START_DAY && !Util.isToday(status.startTime * 1000)) return false;
  return !Util.isToday(marks()[activity] ?? 0);
}

/** What the player has left behind already makes no more noise. */
function isAhead({ level = 0, mode }: Tip): boolean {
  if (mode === PASS_LEVEL) return level >= carbon().getCurrentStageId() - 1;
  return mode === HERO_LEVEL && level >= player().level;
}

const marks = (): Marks => LocalDataUtil.getRoleValue<Marks>('ACT_DAILY_TIPS', {});

function rememberPopups(shown: readonly number[]): void {
  if (shown.length === 0) return;
  const now = Util.serverNow();
  const all = { ...marks(), ...Object.fromEntries(shown.map(activity => [activity, now])) };
  LocalDataUtil.setRoleValue('ACT_DAILY_TIPS', all);
  deviceStorage.set(GameConst.STORAGE_KEY.ACT_POPUP_TIPS, JSON.stringify(all));
}
