/** In the middle of works, journeys and fights, with places held, no button that looks ready is refused either. */
import { expect, test } from 'vitest';
import { CommonConst } from '#data/const/CommonConst';
import { MONEY } from '#data/const/money';
import { ButtonWalk, ways } from '#tests/players/ButtonWalk';
import { startOnDay } from '#tests/players/newcomer';
import { BagChange } from '../../server/shop/BagChange.ts';

test('whoever can pay for everything begins it in one round, and is in the middle of it in the next', async () => {
  const inWorld = await startOnDay(0, 0);
  const change = new BagChange(inWorld.role, CommonConst.ITEM_SOURCE.SOURCE_GM);
  change.add(Object.keys(MONEY).map(id => [Number(id), 1e6] as const)).tell();
  await inWorld.settle();
  const walk = new ButtonWalk(inWorld);
  await walk.round(ways);
  await walk.round(ways);
  expect(walk.faults).toEqual([]);
});
