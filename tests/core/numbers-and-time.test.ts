/*
 * Checks how Util shortens numbers, spells them out and reckons with time. The time tests replace
 * the server clock: `beforeEach` registers a controller as the game system, and its `serverTime`
 * returns `now`, which `setNow` sets from a date. `now` is kept from one test to the next, so a
 * test that depends on the clock sets it first.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { SystemConst } from '#data/const/SystemConst';
import { provideServices } from '#tests/bench/services';
import { when } from '#tests/bench/when';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

let now = 0;
const setNow = (date: string) => {
  now = when(date);
};
/**
 * The clock runs in milliseconds, but several functions of Util take seconds.
 */
const seconds = (date: string) => when(date) / 1000;

beforeEach(() => {
  provideServices();
  class Clock extends BaseCtrl {
    serverTime = () => now;
  }
  GameGlobal.system.register(SystemConst.SYSTEM_ID.GAME, Clock, true);
});

// Below its threshold a formatter writes plain digits, and so does formatUnits for a negative
// number. formatUnits cuts off what is left over: 100005000 is 1亿, since 5000 does not fill one 万.
// formatDecimalUnits rounds 12.3456 to 12.35, and formatTenThousandsUp makes 11万 of 100001.
test.each([
  ['formatUnits', 9_999, '9999'],
  ['formatUnits', 12_345, '1万'],
  ['formatUnits', 123_456_789, '1亿2345万'],
  ['formatUnits', 100_005_000, '1亿'],
  ['formatUnits', 200_000_000, '2亿'],
  ['formatUnits', -50_000, '-50000'],
  ['formatUnitsWide', 9_999_999, '9999999'],
  ['formatUnitsWide', 10_000_000, '1000万'],
  ['formatDecimalUnits', 99_999, '99999'],
  ['formatDecimalUnits', 100_000, '10万'],
  ['formatDecimalUnits', 123_456, '12.35万'],
  ['formatDecimalUnits', 150_000_000, '1.50亿'],
  ['formatFineUnits', 120_000, '12万'],
  ['formatFineUnits', 123_000, '12.3万'],
  ['formatFineUnits', 123_400, '12.34万'],
  ['formatFineUnits', 123_456_789, '1亿2345万'],
  ['formatFineUnits', 100_050_000, '1亿50000'],
  ['formatTenThousands', 1_234_567_890, '123456万'],
  ['formatTenThousandsUp', 100_001, '11万'],
  ['formatOneDecimal', 123_456, '12.3万'],
  ['formatOneDecimal', 100_000, '10.0万'],
  ['formatFromHundredMillion', 99_999_999, '99999999'],
  ['formatFromHundredMillion', 123_456_789, '12345万'],
] as const)('%s writes %d as %s', (formatter, n, text) => {
  expect(Util[formatter](n)).toBe(text);
});

// A gap of several zeros is read as one 零, as in 300200. The leading 一 is dropped for 10 and 15
// but kept inside 110.
test.each([
  [0, '零'],
  [7, '七'],
  [10, '十'],
  [15, '十五'],
  [20, '二十'],
  [101, '一百零一'],
  [110, '一百一十'],
  [1_010, '一千零一十'],
  [10_001, '一万零一'],
  [300_200, '三十万零二百'],
  [100_000_000, '一亿'],
])('%d in words is %s', (n, words) => {
  expect(Util.numeralText(n)).toBe(words);
});

// Rounding comes before the choice of form: 86399500 ms round to 86400 seconds, a full day, so
// days and hours are written.
test.each([
  [86_399_499, '23:59:59'],
  [86_399_500, '01天00时'],
  [3 * DAY + 5 * HOUR, '03天05时'],
  [12 * DAY, '12天00时'],
])('%d ms are left as %s', (ms, text) => {
  expect(Util.formatRemaining(ms)).toBe(text);
});

test('a countdown rounds to the next second and goes on beyond 99 hours', () => {
  expect([499, 500, 100 * HOUR].map(Util.formatCountdown)).toEqual(['00:00:00', '00:00:01', '100:00:00']);
  expect(Util.formatSeconds(3605)).toBe('01:00:05');
});

test('what has ended leaves no time', () => {
  setNow('2024-05-01T12:00:00');
  expect(Util.remainingMs(seconds('2024-05-01T11:00:00'))).toBe(0);
  expect(Util.formatDuration(seconds('2024-05-01T11:00:00'))).toBe('00:00:00');
  expect(Util.formatDuration(seconds('2024-05-02T11:00:00'))).toBe('23:00:00');
});

test('days begin at midnight of the game', () => {
  setNow('2024-05-01T23:30:00');
  expect(Util.isToday(when('2024-05-01'))).toBe(true);
  expect(Util.isToday(when('2024-05-02'))).toBe(false);
  expect(Util.msToMidnight()).toBe(HOUR / 2);
});

// Calendar days count, not spans of 24 hours: midnight on the second of May is 15 hours after the
// opening and already day 2.
test.each([
  ['2024-05-01T00:00:00', 1],
  ['2024-05-01T23:59:59', 1],
  ['2024-05-02T00:00:00', 2],
  ['2024-05-10T08:00:00', 10],
])('at %s a server that opened on the first of May is in day %d', (date, day) => {
  setNow(date);
  expect(Util.daysSince(seconds('2024-05-01T09:00:00'))).toBe(day);
  // An opening time of 0 gives day 0.
  expect(Util.daysSince(0)).toBe(0);
});

// The week begins on Monday. Sunday the 5th is thus a day away from the next one, while Monday the
// 6th has to go on seven days to the 13th.
test.each([
  ['2024-05-05T10:00:00', '2024-05-06T00:00:00'], // a Sunday
  ['2024-05-06T10:00:00', '2024-05-13T00:00:00'], // a Monday
  ['2024-05-11T10:00:00', '2024-05-13T00:00:00'], // a Saturday
])('at %s the next week begins at %s', (date, monday) => {
  setNow(date);
  expect(Util.nextWeekStart()).toBe(when(monday));
});

test('what has happened is told by the clock of the player, and days by the calendar of the game', () => {
  vi.stubEnv('TZ', 'Asia/Kolkata');
  // Midnight of the game is still 21:30 on the 30th of April in Kolkata, so the player's clock
  // would give the wrong day here.
  expect(Util.formatDay(seconds('2024-05-01T00:00:00'))).toBe('2024-05-01');
  const time = seconds('2024-05-01T08:05:09');
  // Kolkata is two and a half hours behind the clock of the game, which turns 08:05:09 into
  // 05:35:09.
  expect(Util.formatDateTime(time)).toBe('2024-05-01 05:35:09');
  expect(Util.formatDateTime(time, true)).toBe('05-01 05:35:09');
  expect(Util.formatMoment(time)).toBe('05-01 05:35');
});
