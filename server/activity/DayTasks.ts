/** Tasks of an activity that open day by day. What was done before a task's day does not count for it. */
import { ActivityConst } from '#core/const/ActivityConst';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import { runOf } from './ActivityRuns.ts';
import { type Deeds, deedsSince, deedsSoFar } from './deeds.ts';

const { TASK_COMPLETE, TASK_NEXT, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;

/** A part of what a role has done in the activity. */
export interface TaskNotes {
  /** What the role had done by the morning of each day on which it was there. */
  mornings: Record<number, Deeds>;
  claimedTasks: number[];
}

export const noTasks = (): TaskNotes => ({ mornings: {}, claimedTasks: [] });

const rewardsOf = (task: number): readonly ItemCount[] =>
  readRow('DROP_FIG', readRow('TASK_FIG', task)?.rewardId ?? 0)?.rewards ?? [];

export class DayTasks {
  private readonly activity: number;

  /** Its tasks are rows of `TASK_FIG` that name it, each with a day. */
  constructor(activity: number) {
    this.activity = activity;
  }

  /** From 1. */
  today(role: Role): number {
    return role.world.clock.daysSince(runOf(role, this.activity)?.[0] ?? 0) + 1;
  }

  /** To be called whenever the role is heard of. */
  begin(role: Role, { mornings }: TaskNotes): void {
    // Who comes on a day has been there on it already.
    mornings[this.today(role)] ??= { ...deedsSoFar(role), 1: role.state.player.loginDays - 1 };
  }

  records(role: Role, notes: TaskNotes) {
    const today = this.today(role);
    return Object.entries(readTable('TASK_FIG'))
      .filter(([, { activity }]) => activity === this.activity)
      .map(([id, { day = 1, deed = 1, target }]) => {
        const morning = Object.keys(notes.mornings)
          .map(Number)
          .find(known => known >= day);
        const before = morning === undefined ? undefined : notes.mornings[morning];
        const progress = before ? Math.min(deedsSince(role, before, deed), target) : 0;
        const isDone = day <= today && progress >= target;
        const isClaimed = notes.claimedTasks.includes(Number(id));
        const state = isClaimed ? TASK_REWARD_GETTED : isDone ? TASK_COMPLETE : TASK_NEXT;
        return { taskId: Number(id), day, state, progress };
      });
  }

  /** Tells what the task brings, and remembers that it was taken. */
  claim(role: Role, notes: TaskNotes, task: number): readonly ItemCount[] {
    if (!this.done(role, notes).includes(task)) throw new Refusal(CANNOT_BE_CLAIMED);
    notes.claimedTasks.push(task);
    return rewardsOf(task);
  }

  /** What was done and not claimed. */
  left(role: Role, notes: TaskNotes): readonly ItemCount[] {
    return this.done(role, notes).flatMap(rewardsOf);
  }

  private done(role: Role, notes: TaskNotes): number[] {
    return this.records(role, notes)
      .filter(({ state }) => state === TASK_COMPLETE)
      .map(({ taskId }) => taskId);
  }
}
