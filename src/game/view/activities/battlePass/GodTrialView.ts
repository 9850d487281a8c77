/** A battle pass: its level, and for each level a free reward and one for those who have paid. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ifNew, listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { SHOP } from '#data/const/shops';
import { stopTweens, tween } from '#engine';
import type { ZhanLingData } from '#game/model/activity/welfare/ZhanLingData';
import { unless } from '#game/model/common/Barrier';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { barrierToClaim } from '../../common/rows/claims.ts';
import { timeLeft } from '../timeLeft.ts';
import { MODE } from './DailyTaskUI.ts';
import { GodTrialItemRender } from './GodTrialItemRender.ts';
import { showPraise } from './passTexts.ts';

/**
 * Shows one battle pass, kept only as an id in activity and looked up anew through the pass getter
 * wherever its data is needed. onOpen has to set that id first, because refresh, tick and the taps
 * all start from it. refresh fills level, bar, track and buttons, while showNextReward only
 * scrolls, so a redraw does not by itself move the track. The buttons lead on to tasks, shop and
 * rules, or to the windows that sell levels and the paid rewards.
 */
const RULE = 201;
/** Between the levels of the track, in points. */
const GAP = 8;
/** Of the light behind what the pass is praised for, in milliseconds. */
const PULSE = 1500;

export interface GodTrialView extends Skin<'GodTrialSkin'> {}
export class GodTrialView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'GodTrialSkin';
    this.levelScroller.levelList.itemRenderer = GodTrialItemRender;
    this.praiseGrp.previewList.itemRenderer = SmallItemRenderer;
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.claimAllBtn, this.claimAll, this);
    UIUtil.onTap(this.buyLevelBtn, this.buyLevels, this);
    UIUtil.onTap(this.paidPassBtn, this.buyPaidPass, this);
    UIUtil.onTap(this.taskBtn, () => viewer.show('DAILY_TASK_UI', MODE.PASS, this.activity));
    UIUtil.onTap(this.shopBtn, () => viewer.open('SHOP_WIN', SHOP.WAR));
    UIUtil.onTap(this.ruleBtn, () =>
      Util.showRuleText(RULE, activities().getActivityConfig(this.activity)?.name),
    );
    keepFresh(this, this.refresh);
    // Scrolling hangs on these two messages and on the opening, not on refresh.
    listen(this, {
      [MessageConst.ACTIVITY_ZHAN_LING_DATA_CHANGE]: ifNew(this.showNextReward),
      [MessageConst.ACT_TASK_LIST_CHANGE]: ifNew(this.showNextReward),
    });
  }

  /** Without an activity it is the first pass that runs. */
  override onOpen(activity = activities().battlePasses[0]?.actId ?? 0): void {
    this.activity = activity;
    activities().setActivityBanner(this.bannerImg, activity);
    showPraise(this.praiseGrp, activity);
    const { lightImg } = this.praiseGrp;
    // The tween loops without end, so opening the window again would otherwise put a second one on
    // the same alpha. One round takes 3000 ms: half of it down to 0.5, half back to 1.
    stopTweens(lightImg);
    tween(lightImg, { loop: true }).to({ alpha: 0.5 }, PULSE).to({ alpha: 1 }, PULSE);
    this.refresh();
    this.showNextReward();
  }

  private get pass(): ZhanLingData | undefined {
    return activities().getBattlePass(this.activity);
  }

  /** Some hosts sell no levels. */
  private get sellsLevels(): boolean {
    const { restricted, showExtraEntries } = GameGlobal.settings;
    // A setting that is absent counts as no, and restricted overrules the other.
    return Boolean(showExtraEntries) && !restricted;
  }

  override tick(): void {
    this.timeGrp.timeLbl.text = timeLeft(Util.remainingMs(this.pass?.endTime ?? 0));
  }

  private refresh(): void {
    const { pass } = this;
    if (!pass) return;
    const next = pass.nextLevelRow;
    const present = pass.getLevelRow(pass.level);
    // Points gathered within the present level: with pass.exp 250 and present.exp 200 it is 50,
    // and a next.span of 100 makes the label 50/100. Without a row for the present level it counts
    // from 0.
    const since = pass.exp - (present?.exp ?? 0);
    this.levelLbl.text = `${pass.level}`;
    // At the highest level there is no next row, so the bar takes the span of the present one. 1
    // is used when neither row exists.
    this.expBar.max = (next ?? present)?.span ?? 1;
    this.expBar.value = since;
    this.expLbl.text = next ? `${since}/${next.span}` : getText('AT_HIGHEST_LEVEL');
    this.levelScroller.levelList.items = pass.getTrack();
    const isRunning = !Util.isPast(pass.endTime);
    setShown(this.buyLevelBtn, isRunning && this.sellsLevels);
    showBarrier(this.buyLevelBtn, () => unless(next !== null, getText('AT_HIGHEST_LEVEL')));
    setShown(this.paidPassBtn, isRunning && !pass.isPaid);
    setShown(this.paidGrp, pass.isPaid);
    UIUtil.setRedDot(this.claimAllBtn, pass.hasLevelReward());
    // With nothing to claim the button stays enabled where levels are sold, because claimAll then
    // leads to a purchase.
    this.claimAllBtn.enabled = pass.hasLevelReward() || this.sellsLevels;
    // False only for a paid pass at its highest level, where neither levels nor the paid rewards
    // are left to buy.
    const leadsOn = !(pass.isPaid && !next);
    showBarrier(this.claimAllBtn, () => barrierToClaim(pass.hasLevelReward() || leadsOn));
    UIUtil.setRedDot(this.taskBtn, pass.hasMonthlyTaskReward());
    showBarrier(this.shopBtn, () => shop().barrierTo(SHOP.WAR));
  }

  /** The first level that is not reached, or whose rewards wait. */
  private showNextReward(): void {
    const track = this.pass?.getTrack() ?? [];
    const place = track.findIndex(
      ({ freeWaits, isReached, paidWaits }) => !isReached || freeWaits || paidWaits,
    );
    // findIndex gives -1 when every level is reached and nothing waits, or when there is no track,
    // and the list then stays where it is. With three settled entries ahead of one that waits,
    // place is 3.
    if (place >= 0) UIUtil.scrollDownTo(this.levelScroller.levelList, place, GAP);
  }

  /** With nothing to claim it leads to where more comes from. */
  private claimAll(): void {
    const { pass } = this;
    // The order decides: waiting rewards come first, then levels as long as a next one exists, and
    // only then the paid pass.
    if (pass?.hasLevelReward())
      activityCtrl().claimBattlePass(this.activity, pass.level, ActivityConst.PASS_REWARD.ALL, true);
    else if (pass?.nextLevelRow) this.buyLevels();
    else this.buyPaidPass();
  }

  private buyPaidPass(): void {
    GameGlobal.viewer.open('ZHANLING_UPGRADE_VIEW', this.activity);
  }

  private buyLevels(): void {
    GameGlobal.viewer.open('ZHANLING_BUYLV_VIEW', this.activity);
  }
}
