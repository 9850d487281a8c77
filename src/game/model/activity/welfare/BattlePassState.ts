/** The battle passes and their tasks. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Reply } from '../../Reply.ts';
import { type TaskData, taskRow } from './TaskData.ts';
import { ZhanLingData } from './ZhanLingData.ts';

const BOXES: readonly number[] = Object.values(ActivityConst.PERIOD_TASK_KIND);
const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

/** What can be claimed first, what has been claimed last. */
const order = ({ taskState }: TaskData): number =>
  taskState === TASK_COMPLETE ? 0 : taskState === TASK_REWARD_GETTED ? 2 : 1;

export class BattlePassState extends Family {
  battlePasses: ZhanLingData[] = [];
  /** By activity. */
  activityTasks: Partial<Record<number, TaskData[]>> = {};

  onBattlePass(reply: Reply<'SC_ZHAN_LING_INFO'>): void {
    const isOver = reply.state === 0 || Util.remainingMs(reply.endTime) === 0;
    const known = this.getBattlePass(reply.actId);
    if (isOver) {
      this.battlePasses = this.battlePasses.filter(pass => pass !== known);
      return;
    }
    const pass = known ?? new ZhanLingData();
    pass.parseRecord(reply);
    if (!known) this.battlePasses.push(pass);
  }

  getBattlePass(activity: number): ZhanLingData | undefined {
    return this.battlePasses.find(({ actId }) => actId === activity);
  }

  hasBattlePassReward(): boolean {
    return this.battlePasses.some(pass => pass.hasLevelReward() || pass.hasMonthlyTaskReward());
  }

  hasBattlePassTaskReward(): boolean {
    return this.battlePasses.some(pass => pass.hasDailyWeeklyTaskReward());
  }

  // ---- tasks

  onActivityTasks({ actId, tasks }: Reply<'SC_ACT_TASK_DATA'>): void {
    this.activityTasks[actId] = tasks
      .map(task => ({ ...task, activityId: actId }))
      .sort((a, b) => order(a) - order(b) || a.taskId - b.taskId);
    activities().redDots[actId] = tasks.some(({ taskState }) => taskState === TASK_COMPLETE);
    activities().rollUpRedDots();
  }

  /** Those that are done; the boxes that their points open are not among them. */
  getBattlePassTasks(activity: number, period: number): TaskData[] {
    return (this.activityTasks[activity] ?? []).filter(task => {
      const row = taskRow(task);
      return row?.period === period && !BOXES.includes(row.taskType);
    });
  }

  getBattlePassPeriodTasks(activity: number, period: number, boxes: number): TaskData[] {
    const target = (task: TaskData) => taskRow(task)?.target ?? 0;
    return (this.activityTasks[activity] ?? [])
      .filter(task => taskRow(task)?.period === period && taskRow(task)?.taskType === boxes)
      .sort((a, b) => target(a) - target(b));
  }

  /** Of one pass, or of all with activity 0. */
  collectBattlePassTasks(period: number, activity = 0): TaskData[] {
    return this.chosenPasses(activity).flatMap(({ actId }) => this.getBattlePassTasks(actId, period));
  }

  collectBattlePassBoxTasks(period: number, boxes: number, activity = 0): TaskData[] {
    return this.chosenPasses(activity).flatMap(({ actId }) =>
      this.getBattlePassPeriodTasks(actId, period, boxes),
    );
  }

  chosenPasses(activity: number): ZhanLingData[] {
    return this.battlePasses.filter(({ actId }) => activity === 0 || actId === activity);
  }
}
