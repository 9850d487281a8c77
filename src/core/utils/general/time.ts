/** The server's clock, and how times, dates and durations are written for players. */

import { gameCtrl } from '#core/features';
import { changesAt } from '#core/fresh';
import {
  addDays,
  DAY,
  dateOf,
  dayStart,
  type Milliseconds,
  type Seconds,
  unitsOf,
  weekStart,
} from '#data/const/time';

const twoDigits = (n: number): string => String(n).padStart(2, '0');
const clockText = (...fields: number[]) => fields.map(twoDigits).join(':');

const serverNow = (): Milliseconds => gameCtrl().serverTime();

const todayStart = (): Milliseconds => dayStart(serverNow());

/** Until a moment; 0 once it has passed. */
function remainingMs(end: Seconds): Milliseconds {
  const left = end * 1000 - serverNow();
  if (left > 0) changesAt(end * 1000);
  return Math.max(0, left);
}

/** 03天05时, or 05:12:34 on the last day. What is over has nothing left. */
function formatRemaining(ms: Milliseconds): string {
  const { days, hours, minutes, seconds } = unitsOf(Math.max(0, Math.round(ms / 1000)));
  if (days > 0) return `${twoDigits(days)}天${twoDigits(hours)}时`;
  return clockText(hours, minutes, seconds);
}

/** Hours go on beyond 24. */
function formatSeconds(seconds: Seconds): string {
  return clockText(Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60);
}

/** A time of day: 22:00. */
const formatClock = (seconds: Seconds): string => formatSeconds(seconds).slice(0, 5);

/** 2024-05-01 08:00:00 of a moment. It is for what has happened, and players remember that by their own clock. */
function formatDateTime(seconds: Seconds, noYear = false): string {
  // biome-ignore lint/plugin: as the player's clock showed it
  const date = new Date(seconds * 1000);
  const day = `${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
  const clock = clockText(date.getHours(), date.getMinutes(), date.getSeconds());
  return `${noYear ? '' : `${date.getFullYear()}-`}${day} ${clock}`;
}

export const time = {
  serverNow,
  todayStart,
  isToday: (ms: Milliseconds): boolean => dayStart(ms) === todayStart(),
  /** Never 0. */
  msToMidnight: (): Milliseconds => todayStart() + DAY - serverNow(),

  /** Midnight of the next Monday. */
  nextWeekStart: (): Milliseconds => addDays(weekStart(serverNow()), 7),

  /** The day of that moment is day 1; without a time the answer is 0. */
  daysSince: (seconds: Seconds): number =>
    seconds === 0 ? 0 : (todayStart() - dayStart(seconds * 1000)) / DAY + 1,

  remainingMs,
  /** Whether a moment has come. */
  isPast: (moment: Seconds): boolean => remainingMs(moment) === 0,
  /** The time left until a moment. */
  formatDuration: (end: Seconds): string => formatRemaining(remainingMs(end)),
  formatRemaining,
  formatSeconds,
  formatCountdown: (ms: Milliseconds): string => formatSeconds(Math.round(ms / 1000)),
  /** 04:59 of less than an hour. */
  formatMinutes: (ms: Milliseconds): string => formatSeconds(Math.round(ms / 1000)).slice(-5),

  /** How long something has taken: 3分5秒, or 42秒. */
  formatSpan(seconds: Seconds): string {
    const minutes = Math.floor(seconds / 60);
    return `${minutes > 0 ? `${minutes}分` : ''}${seconds % 60}秒`;
  },

  twoDigits,
  formatDateTime,
  /** The day of the game on which a moment lies: 2024-05-01. */
  formatDay: (seconds: Seconds): string =>
    dateOf(seconds * 1000)
      .map(twoDigits)
      .join('-'),
  /** When something has happened, in lists: 05-01 08:00. */
  formatMoment: (seconds: Seconds): string => formatDateTime(seconds, true).slice(0, -3),

  formatClock,
  /** From when to when something is open, each as hour and minute: 12:00～12:30. */
  formatHours: (hours: readonly (readonly number[])[]): string =>
    hours.map(([hour = 0, minute = 0]) => formatClock(3600 * hour + 60 * minute)).join('～'),
};
