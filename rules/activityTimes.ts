/** When activities of the table run, counted alike by client and server. Moments are milliseconds. */
import { addDays, type CalendarDay, momentOf } from '#data/const/time';
import type { RowOf } from '#data/tables/Tables';

export interface ServerAge {
  openTime: number;
  /** 0 while the server has not been merged with others. */
  mergeTime: number;
}

export type Range = readonly [start: number, end: number];
type ActivityTime = Pick<RowOf<'ACTIVITY_TIME_FIG'>, 'openDays' | 'time' | 'timeType'>;

/**
 * The whole run of an activity with dates or with days of the server. Those that come back each week are given as they
 * stand in the table: when they run this time, the server tells. Nothing without times.
 */
export function activityRange(
  { openDays, time, timeType }: ActivityTime,
  { mergeTime, openTime }: ServerAge,
  ignoresOpenDays = false,
): Range | undefined {
  if (!time) return undefined;
  const [from, to] = time;
  if (typeof from !== 'number' || typeof to !== 'number') {
    const [start, end] = [momentOf(from as CalendarDay), addDays(momentOf(to as CalendarDay), 1)];
    if (ignoresOpenDays || !openDays) return [start, end];
    const [first, last] = openDays;
    return [Math.max(start, addDays(openTime, first - 1)), Math.min(end, addDays(openTime, last))];
  }
  if (timeType === 3) return [addDays(openTime, from - 1), addDays(openTime, to)];
  if (timeType === 4) return [addDays(mergeTime, from - 1), addDays(mergeTime, to)];
  return [from, to];
}
