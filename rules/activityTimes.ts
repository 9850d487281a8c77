/** When activities of the table run, counted alike by client and server. Moments are milliseconds. */
import { addDays, type CalendarDay, momentOf } from '#data/const/time';
import type { RowOf } from '#data/tables/Tables';
import { type Range, rangeOfDays } from './serverDays.ts';

export interface ServerAge {
  openTime: number;
  /** 0 while the server has not been merged with others. */
  mergeTime: number;
}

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
    const [opening, closing] = rangeOfDays(openTime, openDays);
    return [Math.max(start, opening), Math.min(end, closing)];
  }
  if (timeType === 3) return rangeOfDays(openTime, [from, to]);
  if (timeType === 4) return rangeOfDays(mergeTime, [from, to]);
  return [from, to];
}
