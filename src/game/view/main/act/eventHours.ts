/** When the great events of the universe are on. Days and hours are those of the server's clock. */
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { ScheduleTable } from '#data/tables/activities';
import { isFree } from './conditions.ts';

const TODAY = 1;

/** Today at a time of day such as 20:00:00, in milliseconds. */
function todayAt(time: string): number {
  const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number);
  return new Date(Util.serverNow()).setHours(hours, minutes, seconds, 0);
}

export function isEventOn(schedule: ScheduleTable): boolean {
  const row = ConfigUtil.getRow(schedule, TODAY);
  if (!(row?.hours && isFree() && carbon().universeState === 1)) return false;
  const now = Util.serverNow();
  const weekday = new Date(now).getDay() || 7;
  const [start, end] = row.hours.map(todayAt) as [number, number];
  return [...row.days, ...(row.moreDays ?? [])].includes(weekday) && start <= now && now <= end;
}
