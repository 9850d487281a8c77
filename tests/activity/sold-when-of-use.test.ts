/** Nobody is asked for money for what he can't use yet, or what he can't reach any more. */
import { expect, test } from 'vitest';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { DAY, HOUR } from '#data/const/time';
import { barrierToUse } from '#game/model/common/barrierToUse';
import type { LimitGiftItemRenderer2 } from '#game/view/activities/limitGift/LimitGiftItemRenderer2';
import { isWithinReach, itemsOfProduct } from '#rules/conditions/sales';
import { startOnDay } from '#tests/players/newcomer';
import { NOT_OPEN } from '../../server/world/Refusal.ts';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';

const { CS_RECHARGE, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

test('what a window locks, the server writes no order for, and the race sells no food for mounts that nobody has', async () => {
  const MOUNTS = 9;
  const { settle, switches } = await startOnDay(MOUNTS, 21);
  const refused: number[] = [];
  // Collects the codes of all refusals, whatever their reason; which of them matter is decided
  // where they are read.
  GameGlobal.socket.addListener(SC_SYS_ERROR, ({ code }) => refused.push(code), refused);
  const answers = async (): Promise<(readonly [name: string, locked: boolean, refused: boolean])[]> => {
    const told = [];
    for (const [id, { name }] of rowsOf('RECHARGE_FIG')) {
      const items = itemsOfProduct(readRow, id);
      // A product that brings no items has nothing that could be locked.
      if (items.length === 0) continue;
      // Emptied in place, because the listener writes into this same array. Otherwise a refusal of
      // one product would count for the next.
      refused.length = 0;
      GameGlobal.socket.send(CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: id }) });
      // The answer has to arrive before the refusals are read.
      await settle();
      // Just the code for things not open yet counts; an order refused for another reason isn't
      // taken for a locked one.
      told.push([name, barrierToUse(items) !== undefined, refused.includes(NOT_OPEN)] as const);
    }
    return told;
  };
  const early = await answers();
  // Goes both ways: nothing locked may be ordered, and nothing on sale may be refused. The names
  // of offenders show up in the failure.
  expect(early.filter(([, locked, isRefused]) => locked !== isRefused)).toEqual([]);
  // Agreement alone would also hold if nothing were locked, so one product is known to be.
  expect(early.find(([name]) => name === '坐骑冲榜礼')).toEqual(['坐骑冲榜礼', true, true]);

  GameGlobal.viewer.open('SERVICE_OPEN_VIEW');
  await settle();
  const giftBtn = GameGlobal.viewer.getView('SERVICE_OPEN_VIEW')?.giftBtn;
  expect(giftBtn?.visible).toBe(true);
  giftBtn?.emit('tap');
  await settle();
  const gift = GameGlobal.viewer.getView('SERVICE_OPEN_RECHARGE')?.giftList.cellAt(0);
  // A function, as the button is read again after the progress. If the cell is missing it gives
  // undefined, which fails the check for false instead of passing it.
  const isForSale = () => (gift as LimitGiftItemRenderer2 | undefined)?.buyBtn.visible;
  expect(isForSale()).toBe(false);
  // The window stays open meanwhile, so the cell has to follow the progress by itself.
  switches.progress({ stage: 101 });
  await settle();
  expect(isForSale()).toBe(true);
});

test('what players choose for a gift themselves, they can use', async () => {
  const { settle, switches } = await startOnDay(3, 30);
  switches.clock({ weekday: 6, time: '12:00' });
  await settle();
  const gifts = Object.values(activities().customGiftLists).flatMap(list => list ?? []);
  // One pool for each slot of a gift, holding the ids of the items a player can choose from.
  const pools = gifts.flatMap(({ slotPools }) =>
    slotPools.map(({ items }) => items.map(({ itemId }) => itemId)),
  );
  // Without enough pools the next check would pass on an empty list.
  expect(pools.length).toBeGreaterThan(5);
  // A pool is wrong if it offers no choice, or if something stands in the way of using its items.
  expect(pools.filter(pool => pool.length === 0 || barrierToUse(pool))).toEqual([]);
});

// Today counts as long as it isn't done: one day is possible with an hour left. With 2 of 3 days
// done, today among them, the third would need a tomorrow that an hour doesn't reach. Days already
// complete need no time at all.
test.each([
  ['the first of four days, with four days left', 4, 0, false, 4 * DAY, true],
  ['four days on the last noon', 4, 0, false, 12 * HOUR, false],
  ['one day on the last evening', 1, 0, false, HOUR, true],
  ['one more day, with today done already', 3, 2, true, HOUR, false],
  ['what was done before', 2, 2, true, HOUR, true],
])('%s', (_, needed, days, isDone, left, isPossible) => {
  // With now at 0, the end is the same as the time that is left.
  expect(isWithinReach(needed, { days, isDone, now: 0, end: left })).toBe(isPossible);
});
