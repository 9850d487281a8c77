/** A red dot says: there is something to do here, and it can be done. */
import { expect, test } from 'vitest';
import { DotWalk } from '#tests/players/DotWalk';
import { startOnDay } from '#tests/players/newcomer';

const MOST_DOTS = 10;
const MOST_WALKS = 5;

test.each([
  ['a newcomer on the first day of a server', 1, 5],
  ['a newcomer on the second day', 2, 40],
  ['a newcomer on the third day', 3, 80],
  ['a newcomer on the seventh day', 7, 140],
  ['the veteran', 0, 0],
])('each dot that %s sees leads to something to do, and goes when it is done', async (_, day, stage) => {
  const world = await startOnDay(day, stage);
  const walk = new DotWalk(world);
  await walk.fromMainScreen();
  expect(walk.faults).toEqual([]);
  // The veteran has gifts for more than one evening.
  if (!day) return;
  let left = await walk.marked();
  // Some of it can be taken several times.
  for (let i = 0; i < MOST_WALKS && left.length > MOST_DOTS; i++) {
    await new DotWalk(world).fromMainScreen();
    left = await walk.marked();
  }
  expect(left.slice(MOST_DOTS)).toEqual([]);
});
