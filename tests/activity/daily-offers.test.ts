/** What comes back every day, week or month: rewards for recharging, and gifts. */
import { expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { GameClient } from '#tests/server/GameClient';
import { orderOf, payFor, payOrder } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
/** The product for thirty, and the rewards for any amount, for thirty and for more. */
const THIRTY = 2;
const [ANY, OF_THIRTY, OF_MORE] = [2_100_401, 2_100_402, 2_100_403];

test('what is recharged in a day brings its rewards once, and each such day opens a box', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '12:00' });
  const letters = () => player.state.mail.all.filter(({ title }) => title === '每日充值奖励');
  const refused = async (id: number) => {
    await player.send(ID.CS_GET_DAILYRECH_AWARD, { id });
    return (await player.next(ID.SC_SYS_ERROR)).request === ID.CS_GET_DAILYRECH_AWARD;
  };
  expect(await refused(ANY)).toBe(true);
  await payFor(server, player, THIRTY);
  await player.send(ID.CS_GET_DAILYRECH_AWARD, { id: OF_THIRTY });
  expect(await refused(OF_THIRTY)).toBe(true);
  expect(await refused(OF_MORE)).toBe(true);
  await player.send(ID.CS_GET_CON_RECHARGE_REWARD, { pay_money: 30 });
  await player.send(ID.CS_GET_CON_RECHARGE_REWARD, { pay_money: 30 });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_CON_RECHARGE_REWARD);

  // The reward for any amount was not taken.
  server.switches.clock({ weekday: 2, time: '12:00' });
  expect(letters().map(({ goods }) => goods)).toEqual([readRow('DAILYRECH_FIG', ANY)?.rewards]);
  const dayOf = () => {
    const notes = player.state.activityNotes[21_004]?.notes as { tracks: Record<number, object> };
    return notes.tracks[30];
  };
  expect(dayOf()).toEqual({ day: 1, level: 1, status: 0 });
  for (const weekday of [2, 3]) {
    server.switches.clock({ weekday, time: '13:00' });
    await payFor(server, player, THIRTY);
  }
  expect(dayOf()).toEqual({ day: 3, level: 1, status: 1 });
  server.switches.clock({ weekday: 4, time: '12:00' });
  expect(dayOf()).toEqual({ day: 0, level: 2, status: 0 });
});

test('a payment counts for its own day, also while the player is away', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 1, time: '23:58' });
  await payFor(server, player, THIRTY);
  const late = await orderOf(player, THIRTY);
  player.close();
  await player.closed();
  server.switches.clock({ time: '00:05' });
  expect(await payOrder(server, late)).toBe(true);
  server.switches.clock({ time: '08:00' });
  const again = new GameClient(server);
  await again.enter(player.state.account, player.state.server);
  const { notes } = again.state.activityNotes[21_004] ?? {};
  expect(notes).toMatchObject({ sum: 30, tracks: { 30: { day: 2, level: 1, status: 1 } } });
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
  const refused = async (id: number, operation: number) => {
    await ask(id, operation);
    return (await player.next(ID.SC_SYS_ERROR)).request === ID.CS_LOOP_DIRECT_OP;
  };

  await ask(FREE, TAKE);
  expect(await gift()).toEqual({ id: FREE, bought: 1, free: 0 });
  expect(await refused(FREE, TAKE)).toBe(true);

  const before = jade();
  for (const bought of [1, 2]) {
    await ask(FOR_JADE, BUY);
    expect(await gift()).toEqual({ id: FOR_JADE, bought, free: 0 });
  }
  expect(before - jade()).toBe(2 * 160);
  expect(await refused(FOR_JADE, BUY)).toBe(true);

  // Money cannot be saved by asking for it as if it cost jade.
  expect(await refused(FOR_MONEY, BUY)).toBe(true);
  expect(await refused(FOR_MONEY, TAKE)).toBe(true);
  expect(await payFor(server, player, FOR_MONEY)).toBe(true);
  expect(await gift()).toEqual({ id: FOR_MONEY, bought: 1, free: 1 });
  await player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: FOR_MONEY }) });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_RECHARGE);

  server.switches.clock({ weekday: 2, time: '12:00' });
  const letters = player.state.mail.all.filter(({ title }) => title === '循环礼包奖励');
  expect(letters.map(({ goods }) => goods)).toEqual([readRow('LOOP_GIFT', FOR_MONEY)?.rewards]);
  await ask(FREE, TAKE);
  expect(await gift()).toEqual({ id: FREE, bought: 1, free: 0 });
});
