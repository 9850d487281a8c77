/** When the activities of the table run on a role's server, and what the role has done in them. */
import type { ActivityConst } from '#core/const/ActivityConst';
import { DAY } from '#core/const/time';
import type { ValueOf } from '#core/const/ValueOf';
import { activityRange, addDays, type Range } from '#game/model/rules/activityTimes';
import type { SEARCH_KIND } from '../../data/tables/activity/events/relicSearch.ts';
import { serversSince } from '../account/servers.ts';
import { IS_OVER, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';

type Kind = ValueOf<typeof ActivityConst.KIND> | typeof SEARCH_KIND;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By activity, with the name of the notes behind it: since when the run goes in which it was done. */
    activityNotes: Record<string, { since: number; notes: object }>;
  }
}

const MONDAY = 1;
const SUNDAY = 7;

/** Days of each week: this time if it is on, or else the next. They may reach over Sunday. */
function weeklyRange([first, last]: readonly [first: number, last: number], now: number): Range {
  const length = ((last - first + SUNDAY) % SUNDAY) + 1;
  const monday = new Date(now).setHours(0, 0, 0, 0);
  const start = addDays(monday, first - MONDAY - ((new Date(now).getDay() + 6) % SUNDAY));
  const starts = [addDays(start, -SUNDAY), start, addDays(start, SUNDAY)];
  const current = starts.find(day => now < addDays(day, length)) ?? start;
  return [current, addDays(current, length)];
}

/** What comes again after so many days: as it is now, or next. */
function repeated(range: Range | undefined, every: number | undefined, now: number): Range | undefined {
  if (!range || !every) return range;
  const [start, end] = range;
  const times = Math.max(0, Math.floor((now - start) / (every * DAY)));
  return [addDays(start, times * every), addDays(end, times * every)];
}

/** The run of today on a server, or of another moment; or nothing. */
export function runOn(
  { clock }: World,
  server: number,
  activity: number,
  now = clock.now,
): Range | undefined {
  const row = readRow('ACTIVITY_TIME_FIG', activity);
  if (!row?.time) return undefined;
  const age = { openTime: clock.openedAt(serversSince(server)), mergeTime: 0 };
  const [first, last] = row.time;
  const isWeekly = row.timeType === 1 && typeof first === 'number' && typeof last === 'number';
  const range = isWeekly
    ? weeklyRange([first, last], now)
    : repeated(activityRange(row, age), row.every, now);
  return range && range[0] <= now && now < range[1] ? range : undefined;
}

export const runOf = ({ state, world }: Role, activity: number): Range | undefined =>
  runOn(world, state.server, activity);

/** Ids of those that run now. */
export function runningActivities(role: Role, kinds?: readonly Kind[]): number[] {
  return Object.entries(readTable('ACTIVITY_TIME_FIG'))
    .filter(([id, row]) => (!kinds || kinds.includes(row.kind as Kind)) && runOf(role, Number(id)))
    .map(([id]) => Number(id));
}

/**
 * What roles do in activities of some kinds, as plain data. It begins anew whenever an activity does. Where two features
 * take notes of the same activity, one of them names its own.
 */
export class ActivityNotes<Notes extends object> {
  private readonly kinds: readonly Kind[];
  private readonly blank: () => Notes;
  private readonly name: string;

  constructor(kinds: readonly Kind[], blank: () => Notes, name = '') {
    this.kinds = kinds;
    this.blank = blank;
    this.name = name;
  }

  isOn(role: Role, activity: number): boolean {
    return this.isMine(activity) && runOf(role, activity) !== undefined;
  }

  /** Refuses what is no running activity of these kinds. */
  of(role: Role, activity: number): Notes {
    const run = runOf(role, activity);
    if (!run || !this.isMine(activity)) throw new Refusal(IS_OVER);
    const { activityNotes } = role.state;
    const key = activity + this.name;
    const known = activityNotes[key];
    if (known?.since === run[0]) return known.notes as Notes;
    const notes = this.blank();
    activityNotes[key] = { since: run[0], notes };
    return notes;
  }

  /** Of all that run. */
  all(role: Role): [activity: number, notes: Notes][] {
    return runningActivities(role, this.kinds).map(activity => [activity, this.of(role, activity)]);
  }

  /** Of those that have ended since it was asked last, for what they still owe the role. To be asked on a new day. */
  takeEnded(role: Role): [activity: number, notes: Notes][] {
    const { activityNotes } = role.state;
    return Object.entries(activityNotes).flatMap(([key, { notes, since }]) => {
      const activity = Number.parseInt(key, 10);
      const isOwn = key === activity + this.name && this.isMine(activity);
      if (!isOwn || runOf(role, activity)?.[0] === since) return [];
      delete activityNotes[key];
      return [[activity, notes as Notes]];
    });
  }

  private isMine(activity: number): boolean {
    return this.kinds.includes(readRow('ACTIVITY_TIME_FIG', activity)?.kind as Kind);
  }
}
