/** When the great events of the universe are on. Days and hours are those of the server's clock. */

import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { GameConst } from '#data/const/GameConst';
import { timeOn, weekdayOf } from '#data/const/time';
import type { ScheduleTable } from '#data/tables/activity/activities';
import type { RowOf } from '#data/tables/Tables';
import { isFree } from './conditions.ts';

const TODAY = 1;
/** Milliseconds before the beginning, from which on it is counted down. */
const SOON = 10 * 60_000;

/** Such as 周一、周三. */
export const dayNames = (days: readonly number[]): string =>
  days.map(day => GameConst.NAME_LIST_A[day]).join('、');

const parts = (time: string) => time.split(':').map(Number);

export const openHours = ({ hours }: RowOf<ScheduleTable>): string => Util.formatHours(hours.map(parts));

interface EventToday {
  /** There is none today, or none any more. */
  readonly state: 'none' | 'later' | 'soon' | 'on';
  readonly start: number;
  /** Such as 20:00. */
  readonly time: string;
}

/** What a countdown says changes every second, so ask again each time. */
export function eventToday(schedule: ScheduleTable): EventToday {
  const row = ConfigUtil.getRow(schedule, TODAY);
  const now = Util.serverNow();
  if (!row || ![...row.days, ...(row.moreDays ?? [])].includes(weekdayOf(now)))
    return { state: 'none', start: 0, time: '' };
  const [start, end] = row.hours.map(time => timeOn(now, time)) as [number, number];
  const state = now >= end ? 'none' : now >= start ? 'on' : now > start - SOON ? 'soon' : 'later';
  return { state, start, time: row.hours[0].slice(0, 5) };
}

export const isEventOn = (schedule: ScheduleTable): boolean =>
  isFree() && carbon().universeState === 1 && eventToday(schedule).state === 'on';
