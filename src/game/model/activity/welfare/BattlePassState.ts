/** The battle passes and their tasks. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';
import { type TaskData, taskRow } from './TaskData.ts';
import { type BattlePassLevelEntry, ZhanLingData } from './ZhanLingData.ts';

/**
 * Every task type that marks a box; `getBattlePassTasks` leaves these types out, and
 * `getBattlePassPeriodTasks` picks out one of them.
 */
const BOXES: readonly number[] = Object.values(ActivityConst.PERIOD_TASK_KIND);
const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
/** It belongs to no pass, whatever its row says. */
const NO_PASS_TASK = 720_117;
/** The first product, where none is known. */
const FIRST_PRODUCT = 1;

/** What can be claimed first, what has been claimed last. */
const order = ({ taskState }: TaskData): number =>
  taskState === TASK_COMPLETE ? 0 : taskState === TASK_REWARD_GETTED ? 2 : 1;

const targetsOf = (taskType: number): number[] =>
  Object.values(ConfigUtil.getTable('TASK_FIG') ?? {})
    .filter(row => row.taskType === taskType)
    .map(({ target }) => target);

/**
 * Passes and tasks arrive in separate replies and are kept apart, joined only by the activity's
 * number. A pass keeps no tasks or level rows of its own: `ZhanLingData` asks for them here
 * through `activities()`.
 */
export class BattlePassState extends Family {
  battlePasses: ZhanLingData[] = [];
  /** By activity. */
  activityTasks: Partial<Record<number, TaskData[]>> = {};

  /**
   * Keeps at most one pass for each activity. A known pass is refreshed in place, so whoever holds
   * the object sees the new values; one that is over is dropped, but its entry in `activityTasks`
   * stays.
   */
  onBattlePass(reply: Reply<'SC_ZHAN_LING_INFO'>): void {
    const isOver = reply.state === 0 || Util.isPast(reply.endTime);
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

  getBattlePassLevels(activity: number): RowOf<'TASK_ACT_AWARD_FIG'>[] {
    // `ZhanLingData` depends on this ascending order: it takes the first row with more points than
    // the player's as the next level, and matches the taken marks to rows by index.
    return Object.values(ConfigUtil.getTable('TASK_ACT_AWARD_FIG') ?? {})
      .filter(row => row.activity === activity)
      .sort((a, b) => a.level - b.level);
  }

  /** Level by level, what a running pass brings; nothing for any other. */
  getBattlePassTrack(activity: number): BattlePassLevelEntry[] {
    return this.getBattlePass(activity)?.getTrack() ?? [];
  }

  /** The row of what is sold under the number of a product. */
  getRechargeRowKey(recharge: number): number {
    // The keys of `Object.entries` are strings, hence the `Number` below. If several rows sell the
    // product, the first one found counts.
    const rows = Object.entries(ConfigUtil.getTable('DIRECT_BIG_RECHARGE_FIG') ?? {});
    return Number(rows.find(([, row]) => row.recharge === recharge)?.[0] ?? FIRST_PRODUCT);
  }

  getRechargeRow(key: number): RowOf<'DIRECT_BIG_RECHARGE_FIG'> | undefined {
    return ConfigUtil.getRow('DIRECT_BIG_RECHARGE_FIG', key);
  }

  hasBattlePassReward(): boolean {
    return this.battlePasses.some(pass => pass.hasLevelReward() || pass.hasMonthlyTaskReward());
  }

  hasBattlePassTaskReward(): boolean {
    return this.battlePasses.some(pass => pass.hasDailyWeeklyTaskReward());
  }

  // ---- tasks

  onActivityTasks({ actId, tasks }: Reply<'SC_ACT_TASK_DATA'>): void {
    // `map` makes a new array, so sorting leaves the reply's own list as it came. Tasks of equal
    // standing go by number: a claimed 3, a complete 9 and a complete 5 become 5, 9, 3.
    this.activityTasks[actId] = tasks
      .map(task => ({ ...task, activityId: actId }))
      .sort((a, b) => order(a) - order(b) || a.taskId - b.taskId);
    activities().redDots[actId] = tasks.some(({ taskState }) => taskState === TASK_COMPLETE);
    activities().rollUpRedDots();
  }

  /**
   * Undefined until the activity's tasks have been told, unlike an empty list.
   */
  getActivityTasks(activity: number): TaskData[] | undefined {
    return this.activityTasks[activity];
  }

  hasBattlePassRewardOfKind(kind: number, boxes: number): boolean {
    return this.battlePasses.some(pass => pass.hasRewardOfKind(kind, boxes));
  }

  /**
   * 0 when no row has this type.
   */
  getMaxTaskTarget(taskType: number): number {
    return Math.max(0, ...targetsOf(taskType));
  }

  /**
   * `Number.MAX_VALUE` when no row has this type, so callers must not take the result for a real
   * target.
   */
  getMinTaskTarget(taskType: number): number {
    return Math.min(Number.MAX_VALUE, ...targetsOf(taskType));
  }

  private passTasks(activity: number, period: number): TaskData[] {
    const tasks = this.activityTasks[activity] ?? [];
    // A task without a row in `TASK_FIG` has no period to match and drops out here.
    return tasks.filter(task => task.taskId !== NO_PASS_TASK && taskRow(task)?.period === period);
  }

  /** Those that are done; the boxes that their points open are not among them. */
  getBattlePassTasks(activity: number, period: number): TaskData[] {
    return this.passTasks(activity, period).filter(task => !BOXES.includes(taskRow(task)?.taskType ?? 0));
  }

  /**
   * Boxes by rising target, whatever their state: targets 60, 20 and 40 come out as 20, 40, 60.
   */
  getBattlePassPeriodTasks(activity: number, period: number, boxes: number): TaskData[] {
    const target = (task: TaskData) => taskRow(task)?.target ?? 0;
    return this.passTasks(activity, period)
      .filter(task => taskRow(task)?.taskType === boxes)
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

  /**
   * Only passes still held count, so an activity whose pass is over yields nothing, even if its
   * tasks are still stored.
   */
  chosenPasses(activity: number): ZhanLingData[] {
    return this.battlePasses.filter(({ actId }) => activity === 0 || actId === activity);
  }
}
