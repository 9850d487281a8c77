/** The sale at the turn of the year: what is on sale when, and that nobody gets more than there is. */
import { expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
/** Of the first day: from midnight, from ten o'clock, and the whole day. */
const [NIGHT, MORNING, WHOLE_DAY] = [28_101_111, 28_101_121, 28_101_101];

test('each slot has its own goods, and a player buys no more of them than allowed', async () => {
  const { server, player } = await serveVeteran();
  // Asks for the sale anew and waits for the answer, so that day and slot fit the clock as it was
  // last set.
  const sale = async () => {
    await player.send(ID.CS_GET_NEWYEARBUY, {});
    return player.next(ID.SC_NEWYEARBUY_INFO);
  };
  const buy = (id: number) => player.send(ID.CS_NEWYEARBUY_BUY, { id });
  const refused = async () => expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_NEWYEARBUY_BUY);
  server.switches.clock({ day: 8, time: '09:00' });
  // Day 8 of the server is day 1 of the sale. The empty objects stand for gifts of any kind, but
  // their number counts: three for the slot, two for the day.
  expect(await sale()).toMatchObject({
    day: 1,
    slot: 1,
    slotGifts: [{ id: NIGHT }, {}, {}],
    dayGifts: [{}, {}],
  });
  await buy(MORNING);
  await refused();
  server.switches.clock({ time: '10:00' });
  const { slot, slotGifts } = await sale();
  expect([slot, slotGifts[0]?.id]).toEqual([2, MORNING]);
  const { cost, limit = 0, reward = [0, 0] } = readRow('XCQJ_REWARD_FIG', MORNING) ?? {};
  const own = (item = 0) => player.state.bag[item] ?? 0;
  const before = [own(cost?.[0]), own(reward[0])];
  // Buys up to the limit of the row, with the count told back rising by one each time. The
  // purchase after it is refused, so cost and reward, both pairs of item and count, must have
  // moved exactly limit times.
  for (let bought = 1; bought <= limit; bought++) {
    await buy(MORNING);
    expect((await player.next(ID.SC_NEWYEARBUY_INFO)).slotGifts[0]).toMatchObject({ bought });
  }
  await buy(MORNING);
  await refused();
  expect([own(cost?.[0]), own(reward[0])]).toEqual([
    (before[0] ?? 0) - limit * (cost?.[1] ?? 0),
    (before[1] ?? 0) + limit * reward[1],
  ]);
  // Goods for the whole day cannot be had by the ordinary order. They take a payment, and a second
  // payment for them is refused.
  await buy(WHOLE_DAY);
  await refused();
  expect(await payFor(server, player, WHOLE_DAY)).toBe(true);
  await player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: WHOLE_DAY }) });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_RECHARGE);
});
