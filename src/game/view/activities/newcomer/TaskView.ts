/** The long-running aims: of each group what the player works on. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import type { TargetTask } from '#game/model/activity/newcomer/TargetTaskState';
import { showClaimAll } from '../../common/rows/claims.ts';
import { TaskItemRender2 } from './TaskItemRender2.ts';

/**
 * Lists the current long-running aims by state, with a button that claims all that are ready.
 * refresh sets list, empty notice and button together from the activity model, both on opening and
 * when keepFresh calls it. Claiming only sends a request and changes nothing on the screen itself.
 */
const { TASK_KIND, TASK_STATE } = ActivityConst;

/** The furthest first; what was claimed comes last. */
const rank = ({ taskState }: TargetTask) => (taskState === TASK_STATE.TASK_REWARD_GETTED ? 0 : taskState);

export interface TaskView extends Skin<'TargetTaskSkin'> {}
export class TaskView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TargetTaskSkin';
    this.taskList.itemRenderer = TaskItemRender2;
    UIUtil.onTap(this.claimAllBtn, this.claimAll, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const tasks = activities().getCurrentTargetTasks();
    // Descending by rank. What was claimed ranks 0, though its state is a number of its own.
    this.taskList.items = tasks.sort((a, b) => rank(b) - rank(a));
    setShown(this.emptyGrp, tasks.length === 0);
    showClaimAll(this.claimAllBtn, activities().hasTargetTaskReward());
  }

  private claimAll(): void {
    // Looks through all target tasks and not just the current ones in the list, so a completed aim
    // that isn't shown is claimed too.
    const ready = activities().targetTasks.filter(({ taskState }) => taskState === TASK_STATE.TASK_COMPLETE);
    activityCtrl().claimTasks(
      ready.map(({ taskId }) => taskId),
      TASK_KIND.ACHIEVE_TASK,
    );
  }
}
