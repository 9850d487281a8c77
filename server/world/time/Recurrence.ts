/** Moments that come again, by the clock on the wall. */
import { DAY } from '#data/const/time';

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
    const moment = new Date(after);
    setTime(moment, time);
    while (moment.getTime() <= after || !days.includes(moment.getDay() || 7)) {
      moment.setDate(moment.getDate() + 1);
    }
    return moment.getTime();
  };

export const daily = (time: string): Recurrence => weekly(EVERY_DAY, time);

export function setTime(moment: Date, time: string): void {
  const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number);
  moment.setHours(hours, minutes, seconds, 0);
}
