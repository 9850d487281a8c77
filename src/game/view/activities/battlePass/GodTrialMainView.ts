/** The battle passes, where several run at once. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { ZhanLingData } from '#game/model/activity/ZhanLingData';

export interface GodTrialMainRender extends Skin<'GodTrialMainItemSkin'> {}
export class GodTrialMainRender extends ItemRenderer<ZhanLingData> {
  constructor() {
    super();
    this.skinName = 'GodTrialMainItemSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.show('GOD_TRIAL_VIEW', this.data.actId));
  }

  protected override onData(): void {
    const { actId, endTime, level } = this.data;
    activities().setActivityBanner(this.bannerImg, actId);
    this.levelLbl.text = `${level}级`;
    this.timeGrp.timeLbl.text = Util.formatDuration(endTime);
    UIUtil.setRedDot(this, this.data.hasLevelReward() || this.data.hasMonthlyTaskReward());
  }
}

export interface GodTrialMainView extends Skin<'GodTrialMainSkin'> {}
export class GodTrialMainView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GodTrialMainSkin';
    this.passList.itemRenderer = GodTrialMainRender;
    listen(this, { [MessageConst.ACTIVITY_ZHAN_LING_DATA_CHANGE]: this.tick });
  }

  /** The time that is left changes with every second. */
  override tick(): void {
    this.passList.items = activities().battlePasses;
  }
}
