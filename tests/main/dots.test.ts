/** A red dot says: there is something to do here, and it can be done. */
import { expect, test } from 'vitest';
import { DotWalk } from '#tests/players/DotWalk';
import { startOnDay } from '#tests/players/newcomer';

test.each([
  ['a newcomer on the first day of a server', 1, 5],
  ['a newcomer on the second day', 2, 40],
  ['a newcomer on the third day', 3, 80],
  ['a newcomer on the seventh day', 7, 140],
  ['the veteran', 0, 0],
])('each dot that %s sees leads to something to do, and goes when it is done', async (_, day, stage) => {
  const walk = new DotWalk(await startOnDay(day, stage));
  await walk.fromMainScreen();
  expect(walk.faults).toEqual([]);
  // Whoever has taken everything sees it.
  expect((await walk.marked()).length).toBeLessThanOrEqual(10);
});
