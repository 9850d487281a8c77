/** Tasks of an activity that open day by day. What was done before a task's day does not count for it. */
import { ActivityConst } from '#data/const/ActivityConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ItemCount, RowOf } from '../../data/tables/Tables.ts';
import { taskRewards } from '../shop/TaskProgress.ts';
import { checkClaim } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readTable } from '../world/TableRows.ts';
import { runOf } from './ActivityRuns.ts';
import { type Deeds, deedsSoFar } from './deeds.ts';

const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
/** When the activity is over, all of its days have come. */
const AFTERWARDS = Number.POSITIVE_INFINITY;

/** A part of what a role has done in the activity. */
export interface TaskNotes {
  /** What the role had done by the morning of each day on which it was there. */
  mornings: Record<number, Deeds>;
  claimedTasks: number[];
}

export const noTasks = (): TaskNotes => ({ mornings: {}, claimedTasks: [] });

export class DayTasks {
  private readonly activity: number;
  private readonly ofTheDay: number | undefined;
  private readonly rows: readonly (readonly [id: number, row: RowOf<'TASK_FIG'>])[];

  /** Its tasks are rows of `TASK_FIG` that name it, each with a day. Those of the type `ofTheDay` end with that day. */
  constructor(activity: number, ofTheDay?: number) {
    this.activity = activity;
    this.ofTheDay = ofTheDay;
    this.rows = rowsOfActivity(readTable('TASK_FIG'), activity);
  }

  /** From 1. */
  today(role: Role): number {
    return role.world.clock.daysSince(runOf(role, this.activity)?.[0] ?? 0) + 1;
  }

  /** To be called whenever the role is heard of. */
  begin(role: Role, { mornings }: TaskNotes): void {
    // Who comes on a day has been there on it already.
    mornings[this.today(role)] ??= { ...deedsSoFar(role), [DEED.LOGIN]: role.state.player.loginDays - 1 };
  }

  records(role: Role, notes: TaskNotes, today = this.today(role)) {
    return this.rows.map(([taskId, row]) => {
      const { day = 1, target } = row;
      const taskProgress = day > today ? 0 : Math.min(this.progressOf(role, notes, row), target);
      const isClaimed = notes.claimedTasks.includes(taskId);
      const taskState = isClaimed ? TASK_REWARD_GETTED : taskProgress >= target ? TASK_COMPLETE : TASK_NEXT;
      return { taskId, day, taskState, taskProgress };
    });
  }

  /** Tells what the task brings, and remembers that it was taken. */
  claim(role: Role, notes: TaskNotes, task: number): readonly ItemCount[] {
    checkClaim(this.ready(role, notes, this.today(role)).includes(task), notes.claimedTasks.includes(task));
    notes.claimedTasks.push(task);
    return taskRewards([task]);
  }

  /** When the activity is over: what was done and not claimed. */
  left(role: Role, notes: TaskNotes): readonly ItemCount[] {
    return taskRewards(this.ready(role, notes, AFTERWARDS));
  }

  private ready(role: Role, notes: TaskNotes, today: number): number[] {
    const inTime = this.rows
      .filter(([, { day = 1, taskType }]) => taskType !== this.ofTheDay || day >= today)
      .map(([id]) => id);
    return this.records(role, notes, today)
      .filter(({ taskId, taskState }) => taskState === TASK_COMPLETE && inTime.includes(taskId))
      .map(({ taskId }) => taskId);
  }

  private progressOf(role: Role, { mornings }: TaskNotes, row: RowOf<'TASK_FIG'>): number {
    const { day = 1, deed = 1, taskType } = row;
    const days = Object.keys(mornings).map(Number);
    const first = days.find(morning => morning >= day);
    if (first === undefined) return 0;
    const next = days.find(morning => morning > day);
    const until = taskType === this.ofTheDay && next ? mornings[next] : deedsSoFar(role);
    return (until?.[deed] ?? 0) - (mornings[first]?.[deed] ?? 0);
  }
}
