/** Tasks with a target: they follow each other within their group, and the player works on one of each. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Reply } from '../../Reply.ts';
import { DOT } from '../RedDotState.ts';
import { taskRow } from '../welfare/TaskData.ts';

const { TASK_COMPLETE, TASK_GETTED, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

export type TargetTask = Reply<'SC_TASK_DATA_UPDATE'>['tasks'][number];

/** What can be claimed first, then what the player works on. Tasks that the server has not told of are left out. */
const ORDER = [TASK_COMPLETE, TASK_GETTED, TASK_NEXT, TASK_REWARD_GETTED];

function unknownTasks(): TargetTask[] {
  const tasks: TargetTask[] = [];
  for (const first of ActivityConst.TASK_BASE_IDS)
    for (let taskId = first; ConfigUtil.getRow('TASK_FIG', taskId); taskId++)
      tasks.push({ taskId, taskState: 0, taskProgress: 0, startTime: 0 });
  return tasks;
}

export class TargetTaskState extends Family {
  /** All of them, from the beginning on. */
  targetTasks = unknownTasks();

  getOrderedTargetTasks(): TargetTask[] {
    return ORDER.flatMap(state => this.targetTasks.filter(({ taskState }) => taskState === state));
  }

  /** `group` is one of `ActivityConst.GOAL_KIND`. The first one is what the player should look at. */
  getTargetTasksOfType(group: number): TargetTask[] {
    return this.getOrderedTargetTasks().filter(task => taskRow(task)?.group === group);
  }

  /** Of each group, what the player works on; the last one where all are done. */
  getCurrentTargetTasks(): TargetTask[] {
    return Object.values(ActivityConst.GOAL_KIND).flatMap(group =>
      this.getTargetTasksOfType(group).slice(0, 1),
    );
  }

  hasTargetTaskReward(): boolean {
    return this.targetTasks.some(({ taskState }) => taskState === TASK_COMPLETE);
  }

  /** As things stand when the player enters the game. */
  onTargetTasks({ mainTasks, tasks }: Reply<'SC_TASK_DATA'>): void {
    this.updateTargetTasks(tasks.map(task => ({ ...task, startTime: 0 })));
    activities().takeMainTasks(mainTasks);
  }

  /** The current task of some groups. Those before it are done, those after it are still to come. */
  updateTargetTasks(current: readonly TargetTask[]): void {
    for (const task of current) this.moveGroupTo(task);
    activities().redDots[DOT.TARGET] = this.hasTargetTaskReward();
    activities().rollUpRedDots();
  }

  moveGroupTo({ startTime, taskId, taskProgress, taskState }: TargetTask): void {
    const group = taskRow({ taskId })?.group;
    if (group === undefined) return;
    for (const task of this.targetTasks) {
      if (taskRow(task)?.group !== group) continue;
      task.taskProgress = taskProgress;
      if (task.taskId === taskId) {
        task.taskState = taskState;
        task.startTime = startTime;
      } else task.taskState = task.taskId < taskId ? TASK_REWARD_GETTED : TASK_NEXT;
    }
  }
}
