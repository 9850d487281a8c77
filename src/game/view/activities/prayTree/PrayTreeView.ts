/** The tree of prayers. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { tween } from '#engine';
import type { PrayTreeStep } from '#game/model/activity/PrayTreeState';
import { ItemIcon3Renderer } from '../../common/cells/ItemIcon3Renderer.ts';
import { PointBar, type PointBox } from '../../common/parts/PointBar.ts';

const NONE_LEFT = '今日的祈愿已用完，明日再来';

interface StepBox extends PointBox {
  readonly step: PrayTreeStep;
}

export interface PrayTreeView extends Skin<'PrayTreeSkin'> {}
export class PrayTreeView extends BaseView {
  private readonly stepBar: PointBar<StepBox>;

  constructor() {
    super();
    this.skinName = 'PrayTreeSkin';
    this.prizeList.itemRenderer = ItemIcon3Renderer;
    this.stepBar = new PointBar<StepBox>(this.stepGrp, ({ step }) =>
      activityCtrl().claimPrayTreeStep(step.stageId),
    );
    UIUtil.onTap(this.prayBtn, this.pray, this);
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    super.onEnter();
    tween(this.treeImg, { loop: true })
      .to({ scaleX: 1.03, scaleY: 1.03 }, 1600)
      .to({ scaleX: 1, scaleY: 1 }, 1600);
  }

  override onOpen(): void {
    activityCtrl().requestPrayTree();
    this.refresh();
  }

  override tick(): void {
    this.timeGrp.timeLbl.text = Util.formatDuration(activities().prayTree?.endTime ?? 0);
  }

  private refresh(): void {
    const { actId, actionsLeft = 0, marked = [], value = 0 } = activities().prayTree ?? {};
    const rows = Object.values(ConfigUtil.getTable('ACTVITY_WARM_UP_FIG') ?? {});
    const prizes: readonly ItemCount[] = rows.find(({ activity }) => activity === actId)?.prizes ?? [];
    this.prizeList.items = prizes.map((reward, place) => ({
      reward,
      lock: true,
      get: false,
      getted: marked.includes(place),
    }));
    this.stepBar.show(
      value,
      activities()
        .getPrayTreeSteps()
        .map(step => ({ step, points: step.need, rewards: step.rewards, taken: step.isClaimed })),
    );
    this.leftLbl.text = actionsLeft > 0 ? `今日还可祈愿 ${actionsLeft} 次` : NONE_LEFT;
    setShown(this.prayBtn, actionsLeft > 0);
    UIUtil.setRedDot(this.prayBtn, actionsLeft > 0);
  }

  private pray(): void {
    if ((activities().prayTree?.actionsLeft ?? 0) > 0) activityCtrl().prayTreeAction();
    else GameGlobal.tips.tip(NONE_LEFT);
  }
}
