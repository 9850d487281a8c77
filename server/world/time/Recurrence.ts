/** Moments that come again, by the clock on the wall. */
import { addDays, DAY, timeOn, weekdayOf } from '#data/const/time';

/** The next one after a moment, which lies before `now`. */
export type Recurrence = (after: number, now: number) => number;

const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7];

/** Milliseconds. What was missed for longer is not made up. */
export const every =
  (interval: number, longest = DAY): Recurrence =>
  (after, now) =>
    (Math.floor(Math.max(after, now - longest) / interval) + 1) * interval;

/** `days` are 1 to 7 for Monday to Sunday; `time` is such as 20:00 or 20:00:00. */
export const weekly =
  (days: readonly number[], time: string): Recurrence =>
  after => {
    let moment = timeOn(after, time);
    while (moment <= after || !days.includes(weekdayOf(moment))) moment = addDays(moment, 1);
    return moment;
  };

export const daily = (time: string): Recurrence => weekly(EVERY_DAY, time);
