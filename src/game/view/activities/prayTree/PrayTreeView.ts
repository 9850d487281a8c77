/** The tree of prayers. */

import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { ServerConst } from '#data/const/ServerConst';
import { type Armature, type ParticleData, tween } from '#engine';
import type { PrayTreeStep } from '#game/model/activity/events/PrayTreeState';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { ItemIcon3Renderer } from '../../common/cells/ItemIcon3Renderer.ts';
import { burst } from '../../common/parts/burst.ts';
import { PointBar, type PointBox } from '../../common/parts/PointBar.ts';
import { leaveWhenOver } from '../leaveWhenOver.ts';

/**
 * Shows the growth of the tree, the prizes a prayer may bring and the rewards for growth, and
 * sends the prayer itself. Opening requests the state and loads the skeleton, but draws at once
 * from what the model already holds. Later changes come through refresh, which reads everything
 * anew from the model. A prayer goes out through ask, and its answer sets off the sway and the
 * petals.
 */
const NONE_LEFT = '今日的祈愿已用完，明日再来';

/** They fall from the crown. */
const PETALS: ParticleData = {
  rate: 30,
  duration: 900,
  life: [1400, 2200],
  width: 260,
  height: 90,
  speed: [20, 70],
  direction: [60, 120],
  gravityY: 50,
  rotation: [0, 360],
  spin: [-120, 120],
  scale: [0.2, 0.32],
  alpha: [0, 1, 1, 0],
};

/**
 * Carries the step along with its box, so a tap on the box can claim by the step's stageId.
 */
interface StepBox extends PointBox {
  readonly step: PrayTreeStep;
}

export interface PrayTreeView extends Skin<'PrayTreeSkin'> {}
export class PrayTreeView extends BaseView {
  private tree: Armature | null = null;
  private readonly stepBar: PointBar<StepBox>;

  constructor() {
    super();
    this.skinName = 'PrayTreeSkin';
    this.prizeList.itemRenderer = ItemIcon3Renderer;
    this.stepBar = new PointBar<StepBox>(this.stepGrp, ({ step }) =>
      activityCtrl().claimPrayTreeStep(step.stageId),
    );
    UIUtil.onTap(this.prayBtn, this.pray, this);
    // The condition is a function, so it looks at the prayers left when asked, not when the window
    // is built. Missing state counts as none left.
    keepBarrier(this.prayBtn, () => unless((activities().prayTree?.actionsLeft ?? 0) > 0, NONE_LEFT));
    keepFresh(this, this.refresh);
    leaveWhenOver(this, () => !activities().isPrayTreeUp());
  }

  override onOpen(): void {
    activityCtrl().requestPrayTree();
    Util.loadSkeleton(ArtConst.PRAY_TREE, tree => {
      // Loading may end after the window has closed. By then onExit has run and would not see this
      // skeleton, so it is removed here instead of being kept.
      if (!this.stage) {
        Util.removeSkeleton(tree);
        return;
      }
      this.tree = this.treeGrp.addChild(tree);
      tree.play(ArtConst.ACTION.PLAY);
    });
    this.refresh();
  }

  override onExit(): void {
    // May run before the skeleton has come, with the field still null.
    this.tree = Util.removeSkeleton(this.tree);
  }

  override tick(): void {
    this.timeGrp.timeLbl.text = Util.formatDuration(activities().prayTree?.endTime ?? 0);
  }

  private refresh(): void {
    // Before the first answer the defaults stand in: no prayers left, no growth, and activity 0.
    const { actId = 0, actionsLeft = 0, markedPrizes = [], value = 0 } = activities().prayTree ?? {};
    const rows = Object.values(ConfigUtil.getTable('ACTVITY_WARM_UP_FIG') ?? {});
    // Without a row for this activity the chance reads 0% and the prize list stays empty.
    const { luck = 0, prizes = [] } = rows.find(({ activity }) => activity === actId) ?? {};
    this.luckLbl.text = `每次祈愿有${luck}%的机会，依次得到`;
    // A prize is marked by its place in the row, not by its item, so the same item may stand
    // twice. With markedPrizes [0, 2] the first and third are ticked.
    this.prizeList.items = prizes.map((reward, place) => ({
      reward,
      lock: true,
      get: false,
      getted: markedPrizes.includes(place),
    }));
    // The bar gets the present growth, one box for each step with the growth it needs, and the
    // text for that growth. A step counts as taken once its status says the reward was fetched.
    this.stepBar.show(
      value,
      activities()
        .getPrayTreeSteps(actId)
        .map(step => ({
          step,
          points: step.need,
          rewards: step.rewards,
          taken: step.status === ActivityConst.TASK_STATE.TASK_REWARD_GETTED,
        })),
      `长势${Util.formatDecimalUnits(value)}`,
    );
    this.leftLbl.text = actionsLeft > 0 ? `今日还可祈愿 ${actionsLeft} 次` : NONE_LEFT;
    setShown(this.prayBtn, actionsLeft > 0);
    UIUtil.setRedDot(this.prayBtn, actionsLeft > 0);
  }

  private pray(): void {
    ask(this, {
      send: () => activityCtrl().prayTreeAction(),
      answer: ServerConst.MESSAGE_ID.SC_PRAY_TREE_INFO,
      // Passed as a function so that the value is read afresh at each call, before or after the
      // answer.
      grows: () => activities().prayTree?.value,
      button: this.prayBtn,
      done: () => this.answer(),
    });
  }

  /** The tree has heard: it sways, and petals fall. */
  private answer(): void {
    // The swings take 940 ms together and end at rotation 0, so the tree is not left leaning.
    tween(this.treeGrp)
      .to({ rotation: 2.5 }, 180)
      .to({ rotation: -2 }, 300)
      .to({ rotation: 1 }, 260)
      .to({ rotation: 0 }, 200);
    burst(this.petalGrp, 'icon_petal_png', PETALS);
  }
}
