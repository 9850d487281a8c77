/** Rewards of coins and insight grow with their player: what a cell promises is what the server pays. */
import { expect, test } from 'vitest';
import { CommonConst } from '#data/const/CommonConst';
import { pairOf } from '#game/view/common/cells/ItemCell';
import { startInWorld } from '#tests/bench/inWorld';
import { journeyCoins, journeyInsight } from '../../data/tables/Rows.ts';
import { countOf, earn } from '../../server/shop/bag.ts';

test.each([3, 240])('at stage %i, an hour of a journey is what its heroes earn in one', async stage => {
  const { role, settle } = await startInWorld({
    // The stage is set on the veteran while the role is being picked, so it is in place before any
    // reward is worked out for him.
    role: world => {
      const veteran = world.rolesOf('veteran')[0];
      if (!veteran) throw new Error('There is no veteran');
      veteran.state.campaign.stage = stage;
      return veteran;
    },
  });
  const goods = [journeyCoins(60), journeyInsight(60)];
  const promised = goods.map(its => pairOf(its));
  // A minute brings 40 + 4 * stage coins: 60 * 52 = 3120 at stage 3, and 60 * 1000 = 60,000 at
  // stage 240. Insight is held only to its own promise, below.
  expect(promised[0]?.slice(0, 2)).toEqual([1002, 60 * (40 + 4 * stage)]);
  // The veteran may own some already, so the difference is what counts.
  const before = promised.map(([item]) => countOf(role, item));
  earn(role, goods, CommonConst.ITEM_SOURCE.SOURCE_PROPUSE);
  await settle();
  expect(promised.map(([item], i) => countOf(role, item) - (before[i] ?? 0))).toEqual(
    promised.map(([, count]) => count),
  );
});
