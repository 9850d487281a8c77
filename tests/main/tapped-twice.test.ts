/** Who taps again, since his line is slow and nothing seems to happen, asks for nothing twice, and no ready button refuses him. */
import { expect, test } from 'vitest';
import { CommonConst } from '#data/const/CommonConst';
import { MONEY } from '#data/const/money';
import { ButtonWalk, ways } from '#tests/players/ButtonWalk';
import { startOnDay } from '#tests/players/newcomer';
import { BagChange } from '../../server/shop/BagChange.ts';

/** `EVERY=1 ROUNDS=4` goes everywhere, and comes back when much is under way. */
const { EVERY = '2', ROUNDS = '1' } = process.env;

test('buttons that look ready, tapped twice in a train', async () => {
  const inWorld = await startOnDay(0, 0, { delay: 700, holes: true });
  const change = new BagChange(inWorld.role, CommonConst.ITEM_SOURCE.SOURCE_GM);
  change.add(Object.keys(MONEY).map(id => [Number(id), 1e6] as const)).tell();
  await inWorld.settle();
  const walk = new ButtonWalk(inWorld);
  for (let round = 0; round < Number(ROUNDS); round++)
    await walk.round(ways.filter((_, i) => i % Number(EVERY) === 0));
  expect(walk.doneTwice).toEqual([]);
  expect(walk.faults).toEqual([]);
  expect(walk.repeated.length).toBeGreaterThan(30);
});
