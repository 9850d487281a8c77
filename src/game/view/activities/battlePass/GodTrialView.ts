/** A battle pass: its level, and for each level a free reward and one for those who have paid. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { PASS_REWARD } from '#game/ctrl/activity/BattlePassMessages';
import type { ZhanLingData } from '#game/model/activity/ZhanLingData';
import { tellNothingToClaim } from '../../common/rows/claims.ts';
import { showRules } from '../showRules.ts';
import { MODE } from './DailyTaskUI.ts';
import { GodTrialItemRender } from './GodTrialItemRender.ts';

const SHOP = 20;
const HIGHEST = '已达最高等级';

export interface GodTrialView extends Skin<'GodTrialSkin'> {}
export class GodTrialView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'GodTrialSkin';
    this.levelScroller.levelList.itemRenderer = GodTrialItemRender;
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.claimAllBtn, this.claimAll, this);
    UIUtil.onTap(this.buyLevelBtn, this.buyLevels, this);
    UIUtil.onTap(this.paidPassBtn, () => viewer.open('ZHANLING_UPGRADE_VIEW', this.activity));
    UIUtil.onTap(this.taskBtn, () => viewer.show('DAILY_TASK_UI', MODE.PASS, this.activity));
    UIUtil.onTap(this.shopBtn, () => viewer.open('SHOP_WIN', SHOP));
    UIUtil.onTap(this.ruleBtn, () => showRules(this.activity));
    listen(this, {
      [MessageConst.ACTIVITY_ZHAN_LING_DATA_CHANGE]: this.refresh,
      [MessageConst.ACT_TASK_LIST_CHANGE]: this.refresh,
    });
  }

  /** Without an activity it is the first pass that runs. */
  override onOpen(activity = activities().battlePasses[0]?.actId ?? 0): void {
    this.activity = activity;
    activities().setActivityBanner(this.bannerImg, activity);
    this.refresh();
    this.showNextReward();
  }

  private get pass(): ZhanLingData | undefined {
    return activities().getBattlePass(this.activity);
  }

  override tick(): void {
    const { pass } = this;
    const isOver = !pass || Util.remainingMs(pass.endTime) === 0;
    this.timeGrp.timeLbl.text = isOver ? '已结束' : Util.formatDuration(pass.endTime);
    if (isOver) this.buyLevelBtn.visible = this.paidPassBtn.visible = false;
  }

  private refresh(): void {
    const { pass } = this;
    if (!pass) return;
    const next = pass.nextLevelRow;
    const since = pass.exp - (next ? next.exp - next.span : pass.exp);
    this.levelLbl.text = `${pass.level}`;
    this.expBar.max = next?.span ?? 1;
    this.expBar.value = next ? since : 1;
    this.expLbl.text = next ? `${since}/${next.span}` : HIGHEST;
    this.levelScroller.levelList.items = pass.getTrack();
    const { restricted, showExtraEntries } = GameGlobal.settings;
    const sells = Boolean(showExtraEntries) && !restricted;
    setShown(this.buyLevelBtn, sells && next);
    setShown(this.paidPassBtn, sells && !pass.isPaid);
    setShown(this.paidGrp, pass.isPaid);
    UIUtil.setRedDot(this.claimAllBtn, pass.hasLevelReward());
    UIUtil.setRedDot(this.taskBtn, pass.hasMonthlyTaskReward());
  }

  /** The first level that is not reached, or whose rewards wait. */
  private showNextReward(): void {
    const track = this.pass?.getTrack() ?? [];
    const place = track.findIndex(
      ({ freeTaken, isPaid, isReached, paidTaken }) => !isReached || !freeTaken || (isPaid && !paidTaken),
    );
    UIUtil.scrollToIndex(this.levelScroller.levelList, Math.max(0, place), 1);
  }

  private claimAll(): void {
    const { pass } = this;
    if (pass?.hasLevelReward()) activityCtrl().claimBattlePass(this.activity, pass.level, PASS_REWARD.ALL);
    else tellNothingToClaim();
  }

  private buyLevels(): void {
    if (this.pass?.nextLevelRow) GameGlobal.viewer.open('ZHANLING_BUYLV_VIEW', this.activity);
    else GameGlobal.tips.tip(HIGHEST);
  }
}
