/** Moments of the game's calendar, as tests write them. */
import { type CalendarDay, dayStart, MINUTE, momentOf, SECOND, timeOn } from '#data/const/time';

/** 2026-03-11T20:00, or a day without a time. */
export function when(text: string): number {
  const [day = '', time = '00:00'] = text.split(/[T ]/);
  return timeOn(momentOf(day.split('-').map(Number) as never as CalendarDay), time);
}

/** 20:00:00. */
export function clockTime(moment: number): string {
  const passed = moment - dayStart(moment);
  return [passed / (60 * MINUTE), (passed / MINUTE) % 60, (passed / SECOND) % 60]
    .map(part => String(Math.floor(part)).padStart(2, '0'))
    .join(':');
}
