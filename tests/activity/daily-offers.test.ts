/** What comes back every day, week or month: rewards for recharging, and gifts. */
import { expect, test, vi } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { sumCosts } from '#rules/growth/growthCosts';
import { GameClient } from '#tests/server/GameClient';
import { orderOf, payFor, payOrder } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { dailyRecharge } from '../../server/activity/offers/dailyRecharge.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
/** The product for thirty, and the rewards for any amount, for thirty and for more. */
const THIRTY = 2;
const [ANY, OF_THIRTY, OF_MORE] = [2_100_401, 2_100_402, 2_100_403];

test('what is recharged in a day brings its rewards once, and each such day opens a box', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const letters = () => player.state.mail.all.filter(({ title }) => title === '每日充值奖励');
  // Sends the claim and tells whether the next error answers it. A claim that succeeds brings no
  // such error, so it is sent without this helper.
  const refused = async (id: number) => {
    await player.send(ID.CS_GET_DAILYRECH_AWARD, { id });
    return (await player.next(ID.SC_SYS_ERROR)).request === ID.CS_GET_DAILYRECH_AWARD;
  };
  // Nothing has been recharged yet, so not even the reward for any amount is open.
  expect(await refused(ANY)).toBe(true);
  await payFor(server, player, THIRTY);
  await player.send(ID.CS_GET_DAILYRECH_AWARD, { id: OF_THIRTY });
  // The same reward is refused a second time, and the next one needs more than the 30 that were
  // paid.
  expect(await refused(OF_THIRTY)).toBe(true);
  expect(await refused(OF_MORE)).toBe(true);
  // Sent twice for one day of recharging, so the second request is refused.
  await player.send(ID.CS_GET_CON_RECHARGE_REWARD, { pay_money: 30 });
  await player.send(ID.CS_GET_CON_RECHARGE_REWARD, { pay_money: 30 });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_CON_RECHARGE_REWARD);

  // The reward for any amount was not taken.
  server.switches.clock({ weekday: 2, time: '12:00' });
  // The reward for thirty was claimed the day before, so the letter holds the other one alone.
  expect(letters().map(({ goods }) => goods)).toEqual([readRow('DAILYRECH_FIG', ANY)?.rewards]);
  // Has the role told again what it gets on entering, and reads the last message sent. The spy is
  // removed afterwards, so each call begins with its own.
  const milestone = () => {
    const told = vi.spyOn(server.world.findRole(player.state.id), 'send');
    dailyRecharge.enter(server.world.findRole(player.state.id));
    const [, record] = told.mock.lastCall ?? [];
    told.mockRestore();
    const { milestones } = record as Replies[typeof ID.SC_CON_RECARGE_INFO];
    return milestones.find(({ money }) => money === 30);
  };
  // The new day has not been recharged yet: one day is counted so far, and its box has been taken.
  expect(milestone()).toEqual({ money: 30, day: 1, level: 1, status: 0 });
  // The payments fall on different days, because several on the same day would count as one.
  for (const weekday of [2, 3]) {
    server.switches.clock({ weekday, time: '13:00' });
    await payFor(server, player, THIRTY);
  }
  // Three days are full, and a box waits with status 1.
  expect(milestone()).toEqual({ money: 30, day: 3, level: 1, status: 1 });
  server.switches.clock({ weekday: 4, time: '12:00' });
  // The next level does not begin with the third payment but with the day after it, and it counts
  // from 0.
  expect(milestone()).toEqual({ money: 30, day: 0, level: 2, status: 0 });
});

test('a payment counts for the day on which it was ordered, also while the player is away', async () => {
  const { server, player } = await serveVeteran();
  const letters = () => player.state.mail.all.filter(({ title }) => title === '每日充值奖励');
  const rewards = (row: number) => readRow('DAILYRECH_FIG', row)?.rewards ?? [];
  // The first row is the step that one day of recharging opens.
  const [firstStep] = Object.values(readTable('CONTINUE_DAILY_RECHARGE'));
  server.switches.clock({ weekday: 1, time: '23:58' });
  // The order is made at 23:58, and the payment arrives at 00:05 of the next day.
  const late = await orderOf(player, THIRTY);
  player.close();
  // Waits until the player has really left, so that the payment meets nobody online.
  await player.closed();
  server.switches.clock({ time: '00:05' });
  expect(await payOrder(server, late)).toBe(true);
  // One letter brings the daily rewards and those of the first step. sumCosts joins equal items,
  // and the maps leave the order of the goods open.
  expect(letters().map(({ goods }) => new Map(goods))).toEqual([
    new Map(sumCosts([...rewards(ANY), ...rewards(OF_THIRTY), ...(firstStep?.rewards ?? [])])),
  ]);
  const again = new GameClient(server);
  await again.enter(player.state.account, player.state.server);
  const [panel] = again.replies.filter(({ id }) => id === ID.SC_DAILYRECH_PANEL);
  // The new day knows nothing of the payment, as it was counted for the day of its order.
  expect(panel?.record).toMatchObject({ recharge: 0 });
});

test('gifts that come back are free, sold for jade, or taken once they are paid', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const jade = () => player.state.bag[JADE] ?? 0;
  const [FREE, FOR_JADE, FOR_MONEY] = [2_101_101, 2_101_103, 2_101_105];
  const [TAKE, BUY] = [1, 2];
  const ask = (id: number, op_type: number) =>
    player.send(ID.CS_LOOP_DIRECT_OP, { act_id: 21_011, child_id: id, op_type });
  const gift = async () => (await player.next(ID.SC_LOOP_DIRECT_CHILD_INFO)).gift;
  // Works like the requests above it, but reads the error where a gift would otherwise be told.
  const refused = async (id: number, operation: number) => {
    await ask(id, operation);
    return (await player.next(ID.SC_SYS_ERROR)).request === ID.CS_LOOP_DIRECT_OP;
  };

  await ask(FREE, TAKE);
  expect(await gift()).toEqual({ id: FREE, bought: 1, free: 0 });
  // The free gift can be had once in its period.
  expect(await refused(FREE, TAKE)).toBe(true);

  const before = jade();
  for (const bought of [1, 2]) {
    await ask(FOR_JADE, BUY);
    expect(await gift()).toEqual({ id: FOR_JADE, bought, free: 0 });
  }
  // Two purchases at 160 each take 320 jade. A third is beyond the limit and refused.
  expect(before - jade()).toBe(2 * 160);
  expect(await refused(FOR_JADE, BUY)).toBe(true);

  // Money cannot be saved by asking for it as if it cost jade.
  expect(await refused(FOR_MONEY, BUY)).toBe(true);
  // A gift for money cannot be taken either before it is paid.
  expect(await refused(FOR_MONEY, TAKE)).toBe(true);
  expect(await payFor(server, player, FOR_MONEY)).toBe(true);
  // After the payment one gift is ready, which is the 1 in free. It is left there on purpose for
  // the letter below.
  expect(await gift()).toEqual({ id: FOR_MONEY, bought: 1, free: 1 });
  // The limit is reached, so a further order is refused before anybody pays for it.
  await player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: FOR_MONEY }) });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_RECHARGE);

  server.switches.clock({ weekday: 2, time: '12:00' });
  const letters = player.state.mail.all.filter(({ title }) => title === '循环礼包奖励');
  // The gift that was paid but not taken comes by letter the next day, with its full rewards.
  expect(letters.map(({ goods }) => goods)).toEqual([readRow('LOOP_GIFT', FOR_MONEY)?.rewards]);
  await ask(FREE, TAKE);
  // The count of the free gift starts again, so it stands at 1 and not at 2.
  expect(await gift()).toEqual({ id: FREE, bought: 1, free: 0 });
});
