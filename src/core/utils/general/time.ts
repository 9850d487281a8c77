/** The server's clock, and how times, dates and durations are written for players. */

import { gameCtrl } from '#core/features';
import { changesAt } from '#core/fresh';
import { addDays, DAY, dateOf, dayStart, unitsOf, weekStart } from '#data/const/time';

const twoDigits = (n: number): string => String(n).padStart(2, '0');
const clockText = (...fields: number[]) => fields.map(twoDigits).join(':');

/** Milliseconds. */
const serverNow = (): number => gameCtrl().serverTime();

const todayStart = (): number => dayStart(serverNow());

/** Milliseconds until a time in seconds; 0 once it has passed. */
function remainingMs(endSeconds: number): number {
  const left = endSeconds * 1000 - serverNow();
  if (left > 0) changesAt(endSeconds * 1000);
  return Math.max(0, left);
}

/** 03天05时, or 05:12:34 on the last day. What is over has nothing left. */
function formatRemaining(ms: number): string {
  const { days, hours, minutes, seconds } = unitsOf(Math.max(0, Math.round(ms / 1000)));
  if (days > 0) return `${twoDigits(days)}天${twoDigits(hours)}时`;
  return clockText(hours, minutes, seconds);
}

/** Hours go on beyond 24. */
function formatSeconds(seconds: number): string {
  return clockText(Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60);
}

/** A time of day in seconds: 22:00. */
const formatClock = (seconds: number): string => formatSeconds(seconds).slice(0, 5);

/** 2024-05-01 08:00:00 of a time in seconds. It is for what has happened, and players remember that by their own clock. */
function formatDateTime(seconds: number, noYear = false): string {
  // biome-ignore lint/plugin: as the player's clock showed it
  const date = new Date(seconds * 1000);
  const day = `${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
  const clock = clockText(date.getHours(), date.getMinutes(), date.getSeconds());
  return `${noYear ? '' : `${date.getFullYear()}-`}${day} ${clock}`;
}

export const time = {
  serverNow,
  todayStart,
  isToday: (ms: number): boolean => dayStart(ms) === todayStart(),
  /** Never 0. */
  msToMidnight: (): number => todayStart() + DAY - serverNow(),

  /** Midnight of the next Monday, in milliseconds. */
  nextWeekStart: (): number => addDays(weekStart(serverNow()), 7),

  /** The day of a time in seconds is day 1; without a time the answer is 0. */
  daysSince: (seconds: number): number =>
    seconds === 0 ? 0 : (todayStart() - dayStart(seconds * 1000)) / DAY + 1,

  remainingMs,
  /** The time left until a time in seconds. */
  formatDuration: (endSeconds: number): string => formatRemaining(remainingMs(endSeconds)),
  formatRemaining,
  formatSeconds,
  formatCountdown: (ms: number): string => formatSeconds(Math.round(ms / 1000)),
  /** 04:59 of less than an hour. */
  formatMinutes: (ms: number): string => formatSeconds(Math.round(ms / 1000)).slice(-5),

  /** How long something has taken, in seconds: 3分5秒, or 42秒. */
  formatSpan(seconds: number): string {
    const minutes = Math.floor(seconds / 60);
    return `${minutes > 0 ? `${minutes}分` : ''}${seconds % 60}秒`;
  },

  twoDigits,
  formatDateTime,
  /** The day of the game on which a time in seconds lies: 2024-05-01. */
  formatDay: (seconds: number): string =>
    dateOf(seconds * 1000)
      .map(twoDigits)
      .join('-'),
  /** When something has happened, in lists: 05-01 08:00. */
  formatMoment: (seconds: number): string => formatDateTime(seconds, true).slice(0, -3),

  formatClock,
  /** From when to when something is open, each as hour and minute: 12:00～12:30. */
  formatHours: (hours: readonly (readonly number[])[]): string =>
    hours.map(([hour = 0, minute = 0]) => formatClock(3600 * hour + 60 * minute)).join('～'),
};
