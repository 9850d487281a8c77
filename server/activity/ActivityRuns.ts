/** When the activities of the table run on a role's server. */
import type { ActivityConst } from '#data/const/ActivityConst';
import { addDays, DAY, weekStart } from '#data/const/time';
import type { ValueOf } from '#data/const/ValueOf';
import { activityRange } from '#rules/activityTimes';
import { type Range, rangeOfDays } from '#rules/serverDays';
import type { SEARCH_KIND } from '../../data/tables/activity/events/relicSearch.ts';
import { serversSince } from '../account/servers.ts';
import type { Role } from '../world/Role.ts';
import { readRow, readTable } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';

export type Kind = ValueOf<typeof ActivityConst.KIND> | typeof SEARCH_KIND;

const MONDAY = 1;
const SUNDAY = 7;

/** Whether it is the turn of an activity that others take turns with, a week each. */
function hasTurn([week, of]: readonly [week: number, of: number], start: number, openTime: number): boolean {
  const weeks = Math.round((weekStart(start) - weekStart(openTime)) / (SUNDAY * DAY));
  return (((weeks - week) % of) + of) % of === 0;
}

const contains = ([start, end]: Range, moment: number): boolean => start <= moment && moment < end;

/** Days of each week: this time if it is on, or else the next. They may reach over Sunday. */
function weeklyRange([first, last]: readonly [first: number, last: number], now: number): Range {
  const length = ((last - first + SUNDAY) % SUNDAY) + 1;
  const start = addDays(weekStart(now), first - MONDAY);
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
  if (!range || !contains(range, now)) return undefined;
  const [start] = range;
  if (row.turn && !hasTurn(row.turn, start, age.openTime)) return undefined;
  const comesAgain = isWeekly || Boolean(row.every);
  const isOfAge = !row.openDays || contains(rangeOfDays(age.openTime, row.openDays), start);
  return comesAgain && !isOfAge ? undefined : range;
}

export const runOf = ({ state, world }: Role, activity: number, moment?: number): Range | undefined =>
  runOn(world, state.server, activity, moment);

/** When the last can be done in it. Some rest then for days, and only show how it went. */
export function closingOf(role: Role, activity: number): number {
  const [, end = 0] = runOf(role, activity) ?? [];
  return addDays(end, -(readRow('ACTIVITY_TIME_FIG', activity)?.rest ?? 0));
}

export const isResting = (role: Role, activity: number): boolean =>
  runOf(role, activity) !== undefined && role.world.clock.now >= closingOf(role, activity);

/** Ids of those that run now, or at another moment. */
export function runningActivities(role: Role, kinds?: readonly Kind[], moment?: number): number[] {
  return Object.entries(readTable('ACTIVITY_TIME_FIG'))
    .filter(([id, row]) => (!kinds || kinds.includes(row.kind as Kind)) && runOf(role, Number(id), moment))
    .map(([id]) => Number(id));
}
