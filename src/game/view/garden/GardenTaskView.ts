/** The tasks of one of the garden's maps, and the chest for all of them together. */
import { BaseView } from '#core/base/BaseView';
import { garden, gardenCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { keepShining } from '#core/utils/ui/keepMoving';
import { setShown } from '#core/utils/ui/setShown';
import { GardenConst } from '#data/const/GardenConst';
import type { GardenTask } from '#game/model/GardenModel';
import { GardenTaskItemRenderer } from './GardenTaskItemRenderer.ts';

/**
 * Lists the tasks of one map and offers a chest once each of them has been claimed. refresh()
 * fetches the tasks for the stored level, and the count, the chest's glow and its red dot follow
 * from them. A tap on the chest goes through the same canClaim test as the glow, so what shines is
 * also what can be taken. Before that, the tap shows what the chest holds.
 */
const { TASK_ACT, TASK_CLAIMED } = GardenConst;

export interface GardenTaskView extends Skin<'GardenTaskSkin'> {}
export class GardenTaskView extends BaseView {
  private level = 1;
  private tasks: readonly GardenTask[] = [];

  constructor() {
    super();
    this.skinName = 'GardenTaskSkin';
    this.taskList.itemRenderer = GardenTaskItemRenderer;
    UIUtil.onTap(this.levelGrp, this.onChest, this);
    keepFresh(this, this.refresh);
  }

  /** `level` is the map. */
  override onOpen(level = 1): void {
    this.level = level;
    this.refresh();
  }

  private get canClaim(): boolean {
    // Reaching the targets isn't enough: each task's own reward must have been claimed, and the
    // map must not be finished yet.
    return !garden().isMapFinished(this.level) && this.tasks.every(({ state }) => state === TASK_CLAIMED);
  }

  private refresh(): void {
    // The tasks are replaced first, since canClaim below reads them from the field.
    this.tasks = garden().levelTasks(this.level);
    this.taskList.items = this.tasks;
    // Of five tasks with three claimed, the label is given 3 done of 5.
    const claimed = this.tasks.filter(({ state }) => state === TASK_CLAIMED).length;
    const { countLbl, glowImg, takenGrp } = this.levelGrp;
    countLbl.text = getText('DONE_OF', { done: claimed, all: this.tasks.length });
    setShown(takenGrp, garden().isMapFinished(this.level));
    keepShining(glowImg, this.canClaim);
    UIUtil.setRedDot(this.levelGrp, this.canClaim);
  }

  private onChest(): void {
    // The chest's rewards are read from the first task, so without tasks there is nothing to show
    // and the tap ends here.
    const [task] = this.tasks;
    if (!task) return;
    if (this.canClaim) {
      // The chest belongs to no single task, so 0 goes where a row sends its task's id.
      gardenCtrl().taskOp(TASK_ACT.CLAIM_LEVEL, 0);
      return;
    }
    const { x, y } = this.levelGrp.boxImg.toStage();
    GameGlobal.viewer.open('REWARD_TIPS', task.levelRewards, x, y - 10);
  }
}
