/** An event with hours of its own, in which everybody gathers points; at its end the ranks are paid by mail. */
import type { RankRewardRow, ScheduleRow } from '../../data/tables/Tables.ts';
import { Board, type Letter } from './Board.ts';
import { IS_OVER, Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import { ActivityHours } from './time/ActivityHours.ts';
import type { Regular } from './time/Agenda.ts';
import type { World } from './World.ts';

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
  readonly hours: ActivityHours;
  /** For the field of that name of the feature. */
  readonly regularly: readonly Regular[];

  /** The name stands in the save file. */
  constructor(name: string, { schedule, rewards, letter, isShared, begin, end }: EventOptions) {
    this.board = new Board(name, { isShared });
    this.hours = new ActivityHours(schedule);
    const open = (world: World) => {
      this.board.beginAnew(world);
      begin?.(world);
    };
    const close = (world: World) => {
      this.board.reward(world, rewards, letter);
      end?.(world);
    };
    this.regularly = this.hours.inWorld(open, close);
  }

  /** Refuses outside of the event's hours. */
  score(role: Role, points: number): void {
    if (!this.hours.isOn(role.world)) throw new Refusal(IS_OVER);
    this.board.add(role, points);
  }
}
