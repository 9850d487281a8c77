/** When activities of the table run. */
import { expect, test } from 'vitest';
import type { RowOf } from '#data/tables/Tables';
import { activityRange } from '#rules/activityTimes';
import { when } from '#tests/bench/when';

/**
 * The opening day itself is day 1, so day 3 of this server is 2026-05-02.
 */
const AGE = { openTime: when('2026-04-30'), mergeTime: when('2026-06-10') };
const MAY_DAYS = [
  [2026, 5, 1],
  [2026, 5, 3],
] as const;

// A range ends at the midnight after its last day: days 3 to 5 run from 2026-05-02 through
// 2026-05-04 and end on 2026-05-05. With openDays the two ranges are intersected: days 3 and 4 cut
// May 1 to 3 down to May 2 and 3.
test.each<[string, Partial<RowOf<'ACTIVITY_TIME_FIG'>>, boolean, string[]]>([
  ['the last date is one of its days', { timeType: 2, time: MAY_DAYS }, false, ['2026-05-01', '2026-05-04']],
  [
    'a server may be too young and too old for some of its dates',
    { timeType: 2, time: MAY_DAYS, openDays: [3, 4] },
    false,
    ['2026-05-02', '2026-05-04'],
  ],
  [
    'unless that is not to count',
    { timeType: 2, time: MAY_DAYS, openDays: [3, 4] },
    true,
    ['2026-05-01', '2026-05-04'],
  ],
  ['days of the server begin with 1', { timeType: 3, time: [3, 5] }, false, ['2026-05-02', '2026-05-05']],
  ['days since a merger likewise', { timeType: 4, time: [1, 1] }, false, ['2026-06-10', '2026-06-11']],
])('%s', (_rule, row, ignoresOpenDays, range) => {
  expect(activityRange(row, AGE, ignoresOpenDays)).toEqual(range.map(when));
});
