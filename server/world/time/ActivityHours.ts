/**
 * When an event or activity is on: every day or on some, once or at several times. What happens as it begins and ends
 * happens by the clock, with or without players.
 */
import { DAY } from '#data/const/time';
import type { ActivityRow, ScheduleRow } from '../../../data/tables/Tables.ts';
import type { World } from '../World.ts';
import type { Regular } from './Agenda.ts';
import { every, type Recurrence, weekly } from './Recurrence.ts';

type OnServer = (world: World, server: number) => void;
type Activity = Pick<ActivityRow, 'days' | 'openTimes'>;
type Schedule = Pick<ScheduleRow, 'days' | 'moreDays' | 'hours'>;

const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7];
const two = (value: number) => `${value}`.padStart(2, '0');
const onServers = (happens: OnServer) => (world: World) => {
  for (const server of world.servers) happens(world, server);
};

interface Time {
  readonly start: number;
  readonly end: number;
}

interface Span {
  readonly opening: Recurrence;
  readonly closing: Recurrence;
}

export class ActivityHours {
  /** Milliseconds of a day on which it is on. */
  readonly lengthOfDay: number;
  private readonly spans: readonly Span[];

  /** Of the tables: an activity's row, or an event's schedule. */
  constructor(row: Activity | Schedule) {
    const [days, hours] = 'hours' in row ? ofSchedule(row) : ofActivity(row);
    this.spans = hours.map(([from, to]) => ({ opening: weekly(days, from), closing: weekly(days, to) }));
    this.lengthOfDay = this.timesAfter(0).reduce((sum, { start, end }) => sum + end - start, 0);
  }

  /** For the field `regularly` of a feature; both happen on every server where players live. */
  regularly(open: OnServer, close: OnServer): Regular[] {
    return this.inWorld(onServers(open), onServers(close));
  }

  /** Likewise for what all servers share: both happen once. */
  inWorld(open: (world: World) => void, close: (world: World) => void): Regular[] {
    return this.spans.flatMap(({ opening, closing }) => [
      { when: opening, happens: open },
      { when: closing, happens: close },
    ]);
  }

  isOn(world: World): boolean {
    return this.next(world).start <= world.clock.now;
  }

  /** When it begins and ends: this time if it is on, or else the next. */
  next({ clock }: World): Time {
    return this.after(clock.now);
  }

  /** Again and again while it is on. */
  every(interval: number): Recurrence {
    const always = every(interval);
    return (after, now) => {
      const moment = always(after, now);
      const { start } = this.after(moment);
      return start <= moment ? moment : start + interval;
    };
  }

  private after(moment: number): Time {
    return this.timesAfter(moment).reduce((first, time) => (time.end < first.end ? time : first));
  }

  private timesAfter(moment: number): Time[] {
    return this.spans.map(({ opening, closing }) => {
      const end = closing(moment, moment);
      return { start: opening(end - DAY, end), end };
    });
  }
}

type Hours = readonly [days: readonly number[], hours: readonly (readonly [from: string, to: string])[]];

const ofSchedule = ({ days, moreDays = [], hours }: Schedule): Hours => [[...days, ...moreDays], [hours]];

function ofActivity({ days = EVERY_DAY, openTimes = [] }: Activity): Hours {
  const moment = (time: readonly number[]) => time.map(two).join(':');
  return [days, openTimes.map(([from, to]) => [moment(from), moment(to)])];
}
