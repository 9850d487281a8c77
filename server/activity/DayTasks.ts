/** Tasks of an activity that open day by day. What was done before a task's day does not count for it. */
import { ActivityConst } from '#data/const/ActivityConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ItemCount, RowOf } from '../../data/tables/Tables.ts';
import { taskRewards } from '../shop/TaskProgress.ts';
import { checkClaim } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import { runOf } from './ActivityRuns.ts';
import { type Deeds, deedsSoFar } from './deeds.ts';
import { mailRewards } from './Leftovers.ts';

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

  /** To be called whenever the role is heard of. What tasks of a day that is over have earned comes by letter. */
  begin(role: Role, notes: TaskNotes): void {
    const today = this.today(role);
    if (notes.mornings[today]) return;
    // For whoever is there, the day has begun with a login.
    const loginDays = role.state.player.loginDays - Number(role.client !== null);
    notes.mornings[today] = { ...deedsSoFar(role), [DEED.LOGIN]: loginDays };
    const isOver = (id: number) => {
      const { day = 1, taskType } = readRow('TASK_FIG', id) ?? {};
      return taskType === this.ofTheDay && day < today;
    };
    const ended = this.ready(role, notes, today).filter(isOver);
    notes.claimedTasks.push(...ended);
    mailRewards(role, this.activity, taskRewards(ended));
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
    return this.records(role, notes, today)
      .filter(({ taskState }) => taskState === TASK_COMPLETE)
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
