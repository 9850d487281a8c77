/** An event with hours of its own, in which everybody gathers points; at its end the ranks are paid by mail. */
import type { RankRewardRow, ScheduleRow } from '../data/tables/Tables.ts';
import type { Regular } from './Agenda.ts';
import { Board, type Letter } from './Board.ts';
import { type Recurrence, weekly } from './Recurrence.ts';
import { NOT_POSSIBLE, Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import type { World } from './World.ts';

const DAY = 86_400_000;

export interface EventOptions {
  schedule: Pick<ScheduleRow, 'days' | 'moreDays' | 'hours'>;
  rewards: readonly RankRewardRow[];
  letter: Letter;
  /** Whether all servers share its ranks. */
  isShared?: boolean;
  begin?: (world: World) => void;
  /** The ranks are paid already, and stay to be looked at until it begins again. */
  end?: (world: World) => void;
}

export class GreatEvent {
  readonly board: Board;
  /** For the field of that name of the feature. */
  readonly regularly: readonly Regular[];
  private readonly start: Recurrence;
  private readonly finish: Recurrence;

  /** The name stands in the save file. */
  constructor(name: string, { schedule, rewards, letter, isShared, begin, end }: EventOptions) {
    this.board = new Board(name, { isShared });
    const days = [...schedule.days, ...(schedule.moreDays ?? [])];
    const [from, to] = schedule.hours;
    this.start = weekly(days, from);
    this.finish = weekly(days, to);
    const open = (world: World) => {
      this.board.clear(world);
      begin?.(world);
    };
    const close = (world: World) => {
      this.board.reward(world, rewards, letter);
      end?.(world);
    };
    this.regularly = [
      { when: this.start, happens: open },
      { when: this.finish, happens: close },
    ];
  }

  isOn({ clock: { now } }: World): boolean {
    return this.finish(now, now) < this.start(now, now);
  }

  /** Of the next time, or of this one. */
  hours({ clock: { now } }: World): { start: number; end: number } {
    const end = this.finish(now, now);
    return { start: this.start(end - DAY, now), end };
  }

  /** Refuses outside of the event's hours. */
  score(role: Role, points: number): void {
    if (!this.isOn(role.world)) throw new Refusal(NOT_POSSIBLE);
    this.board.add(role, points);
  }
}
