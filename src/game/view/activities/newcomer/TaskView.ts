/** The long-running aims: of each group what the player works on. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { byClaim, showClaimAll, taskClaimState } from '../../common/rows/claims.ts';
import { TaskItemRender2 } from './TaskItemRender2.ts';

const { TASK_KIND, TASK_STATE } = ActivityConst;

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
    this.taskList.items = byClaim(tasks, ({ taskState }) => taskClaimState(taskState));
    setShown(this.emptyGrp, tasks.length === 0);
    showClaimAll(this.claimAllBtn, activities().hasTargetTaskReward());
  }

  private claimAll(): void {
    const ready = activities().targetTasks.filter(({ taskState }) => taskState === TASK_STATE.TASK_COMPLETE);
    activityCtrl().claimTasks(
      ready.map(({ taskId }) => taskId),
      TASK_KIND.ACHIEVE_TASK,
    );
  }
}
