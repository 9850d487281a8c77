/** A task of one of the garden's maps. A tap on its box takes what lies there, or tells it beforehand. */
import { gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { keepShining } from '#core/utils/ui/keepMoving';
import { setShown } from '#core/utils/ui/setShown';
import { GardenConst } from '#data/const/GardenConst';
import { ItemRenderer } from '#engine';
import type { GardenTask } from '#game/model/GardenModel';

/**
 * Draws one task with its progress and its reward box, and answers taps on the box. Two tests
 * decide everything: whether the state is still below complete, and whether the progress has
 * reached the target. When both hold, the reward is waiting, so the box shines, carries a red dot
 * and claims on a tap. An open task short of its target shows its rewards instead, and one that is
 * no longer open ignores the tap.
 */
const { TASK_ACT, TASK_CLAIMED, TASK_COMPLETE } = GardenConst;

export interface GardenTaskItemRenderer extends Skin<'GardenTaskRowSkin'> {}
export class GardenTaskItemRenderer extends ItemRenderer<GardenTask> {
  constructor() {
    super();
    this.skinName = 'GardenTaskRowSkin';
    UIUtil.onTap(this.boxGrp, this.openBox, this);
  }

  protected override onExit(): void {
    // Ends the shine that onData() may have started, so it doesn't outlast the row.
    keepShining(this.boxGrp.glowImg, false);
  }

  private get isReached(): boolean {
    return this.data.progress >= this.data.target;
  }

  private get isOpen(): boolean {
    // This goes by the state alone; a task can have reached its target and still be open until its
    // reward is claimed.
    return this.data.state < TASK_COMPLETE;
  }

  protected override onData(): void {
    const { description, icon, progress, state, target } = this.data;
    const { glowImg, takenGrp } = this.boxGrp;
    this.iconImg.source = UIUtil.itemIconPath(icon);
    this.titleLbl.text = description;
    // The bar takes a percentage: 30 of 40 gives 75.
    this.progressBar.value = (100 * progress) / target;
    this.progressLbl.text = `${Math.floor(progress)}/${Math.floor(target)}`;
    // The mark appears as soon as the target is reached, before the claim, whereas the taken mark
    // needs the claimed state.
    setShown(this.doneImg, !this.isOpen || this.isReached);
    setShown(takenGrp, state === TASK_CLAIMED);
    const isWaiting = this.isOpen && this.isReached;
    keepShining(glowImg, isWaiting);
    UIUtil.setRedDot(this.boxGrp, isWaiting);
  }

  private openBox(): void {
    const { id, rewards } = this.data;
    if (!this.isOpen) return;
    if (this.isReached) {
      gardenCtrl().taskOp(TASK_ACT.CLAIM, id);
      return;
    }
    // The tip is opened through the viewer, outside this row, so it needs the box's place on the
    // stage; it sits 10 above that.
    const { x, y } = this.boxGrp.toStage();
    GameGlobal.viewer.open('REWARD_TIPS', rewards, x, y - 10);
  }
}
