/** What waits along the campaign: rewards for the stages up to the expedition, and then for those beyond. */
import { BaseView } from '#core/base/BaseView';
import { carbon, tasks } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type StageTask, TaskItemRenderer } from './TaskItemRenderer.ts';

/**
 * Turns each configured reward into a `StageTask` by setting the stage it needs against
 * `lastStage` and its id against `claimedIds`. It then shows either the rewards below the stage
 * cap or those from the cap on, never both. Opening and `keepFresh` share `refresh`, but only
 * opening sets the scroll position.
 */
const LATE = '远征奖励';

export interface TaskAwardWin extends Skin<'TaskAwardSkin'> {}
export class TaskAwardWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'TaskAwardSkin';
    this.taskList.itemRenderer = TaskItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
    this.taskList.scrollY = 0;
  }

  private refresh(): void {
    const { claimedIds, lastStage } = tasks();
    const cap = carbon().getStageCap();
    const all = ConfigUtil.progressRewards().map(
      ({ id, needNum }): StageTask => ({
        id: Number(id),
        isGet: lastStage >= needNum,
        isGeted: claimedIds.includes(Number(id)),
        rewards: ConfigUtil.getField('SHOW_TARGET_FIG', id, 'rewards', []),
        maximum: needNum,
        currvalue: lastStage,
        realLevel: needNum,
      }),
    );
    // Those of the expedition come once all before it are taken, and count its own stages.
    const isLate =
      carbon().isStageCapLifted() &&
      !all.some(({ isGet, isGeted, realLevel }) => isGet && !isGeted && realLevel < cap);
    // With a cap of 100 and `lastStage` 130, the reward for stage 150 reads 30 of 50. `Math.max`
    // keeps the count from going below 0. `realLevel` stays uncut, as the row's title needs the
    // real stage.
    const shown = isLate
      ? all
          .filter(({ realLevel }) => realLevel >= cap)
          .map(task => ({ ...task, maximum: task.realLevel - cap, currvalue: Math.max(0, lastStage - cap) }))
      : all.filter(({ realLevel }) => realLevel < cap);
    this.titleLbl.text = isLate ? LATE : getText('CLEAR_REWARDS');
    // Claimed rewards sink to the end, and both halves keep the order of `all`.
    this.taskList.items = [
      ...shown.filter(({ isGeted }) => !isGeted),
      ...shown.filter(({ isGeted }) => isGeted),
    ];
  }
}
