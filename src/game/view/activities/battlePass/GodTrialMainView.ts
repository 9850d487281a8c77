/** The battle passes, where several run at once. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { countDown } from '#core/utils/ui/countDown';
import { ItemRenderer } from '#engine';
import type { ZhanLingData } from '#game/model/activity/welfare/ZhanLingData';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { timeLeft } from '../timeLeft.ts';
import { showPraise } from './passTexts.ts';

/**
 * Lists the battle passes that are marked as shown, one row for each, and opens a pass's own
 * window when its row is tapped. The view fills the list on opening and also hands refresh to
 * keepFresh. Each row then draws itself in onData from the ZhanLingData that it is given: banner,
 * level, time left, praise and red dot.
 */
export interface GodTrialMainRender extends Skin<'GodTrialMainItemSkin'> {}
export class GodTrialMainRender extends ItemRenderer<ZhanLingData> {
  constructor() {
    super();
    this.skinName = 'GodTrialMainItemSkin';
    const { furtherList, previewList } = this.praiseGrp;
    for (const list of [previewList, furtherList]) list.itemRenderer = SmallItemRenderer;
    // The pass is read from data at the moment of the tap, since a row has no data yet while its
    // constructor runs.
    UIUtil.onTap(this, () => GameGlobal.viewer.show('GOD_TRIAL_VIEW', this.data.actId));
  }

  protected override onData(): void {
    const { actId, endTime, level } = this.data;
    activities().setActivityBanner(this.bannerImg, actId);
    this.levelLbl.text = `${level}级`;
    countDown(this.timeGrp.timeLbl, endTime, { text: timeLeft });
    showPraise(this.praiseGrp, actId);
    // Either cause alone lights the dot.
    UIUtil.setRedDot(this, this.data.hasMonthlyTaskReward() || this.data.hasUnseenRedDot);
  }
}

export interface GodTrialMainView extends Skin<'GodTrialMainSkin'> {}
export class GodTrialMainView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GodTrialMainSkin';
    this.passList.itemRenderer = GodTrialMainRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.passList.items = activities().battlePasses.filter(({ isShown }) => isShown);
  }
}
