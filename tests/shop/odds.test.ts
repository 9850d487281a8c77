/** Whoever pays for a draw gets something. */
import { expect, test } from 'vitest';
import { type RateList, rateGroupsOf } from '#rules/prices/rateGroups';
import { tables } from '#tests/bench/gameData';

test('no draw has a group without prizes', () => {
  const draws = Object.entries(tables.TREASURE_PARAM_FIG as Record<string, { rates: RateList }>);
  // A group with a rate of zero may be empty, for it is never drawn. The count of draws below
  // keeps an empty table from passing.
  const empty = draws.filter(([, { rates }]) =>
    rateGroupsOf(rates).some(({ rate, reward }) => rate > 0 && reward.length === 0),
  );
  expect([draws.length > 3, empty.map(([id]) => id)]).toEqual([true, []]);
});
