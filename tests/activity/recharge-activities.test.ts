/** What is bought and recharged for during an activity is taken there, and never lost. */
import { expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { readRow } from '../../server/world/TableRows.ts';

/**
 * Each test pays with payFor and then takes what was earned with a request, or lets the clock pass
 * the end of a day or a week so that it comes by mail. For gifts the server reports three lists:
 * reached for what was paid for, claimed for what was taken, and buys for how often. Expected
 * goods are read from the tables with readRow, so the tests hold no amounts of their own.
 */
const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
/** Twice a day; once a day; three times a week. */
const [TWICE, ONCE, WEEKLY] = [2_100_103, 2_100_101, 2_100_201];
const TOTAL = 21_003;
const FIRST_TIER = 2_100_301;

/**
 * Gives 0 when the offer has no row or no jade among its rewards.
 */
const jadeOf = (offer: number) =>
  readRow('DIRECT_BIG_RECHARGE_FIG', offer)?.rewards.find(([item]) => item === JADE)?.[1] ?? 0;

test('a gift is taken as often as it was paid for, and sold no more often than it may be', async () => {
  const { server, player } = await serveVeteran();
  const jade = () => player.state.bag[JADE] ?? 0;
  const take = (id: number) => player.send(ID.CS_GET_MID_DIRECT_RECHARGE_REWARD, { id });
  const before = jade();
  await take(TWICE);
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_MID_DIRECT_RECHARGE_REWARD);
  for (const bought of [1, 2]) {
    expect(await payFor(server, player, TWICE)).toBe(true);
    const { state } = await player.next(ID.SC_MID_DIRECT_RECHARGE_UPDATE);
    // reached names a gift once, however often it was paid for; the number is in buys.
    expect([state.reached, state.claimed, state.buys]).toEqual([[TWICE], [], [{ id: TWICE, count: bought }]]);
  }
  await player.send(ID.CS_RECHARGE, { channelId: '', orderInfo: JSON.stringify({ itemId: TWICE }) });
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_RECHARGE);
  await take(TWICE);
  await take(TWICE);
  // Two gifts were taken, so two updates follow. The first is passed over, and the lists are
  // compared after the second.
  await player.next(ID.SC_MID_DIRECT_RECHARGE_UPDATE);
  const { state } = await player.next(ID.SC_MID_DIRECT_RECHARGE_UPDATE);
  expect([state.reached, state.claimed]).toEqual([[TWICE], [TWICE]]);
  expect(jade()).toBe(before + 2 * jadeOf(TWICE));
});

test('offers of the day come back at midnight, and what was not taken comes by mail', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 2, time: '12:00' });
  await payFor(server, player, ONCE);
  await payFor(server, player, WEEKLY);
  server.switches.clock({ weekday: 3, time: '12:00' });
  const titles = ['每日特惠奖励', '七日直购奖励', '累充豪礼奖励'];
  const letters = () => player.state.mail.all.filter(({ title }) => titles.includes(title));
  // By Wednesday only the daily gift has been sent; the weekly one waits until the week is over.
  expect(letters().map(({ goods }) => goods)).toEqual([readRow('DIRECT_BIG_RECHARGE_FIG', ONCE)?.rewards]);
  expect(await payFor(server, player, ONCE)).toBe(true);
  // This goes forward into the next week. One letter is there already, and three more join it.
  server.switches.clock({ weekday: 1, time: '12:00' });
  // The gift of the day, that of the week, and what the sum has reached.
  expect(letters()).toHaveLength(4);
});

test('the sum of a week brings each of its rewards once', async () => {
  const { server, player } = await serveVeteran();
  const jade = () => player.state.bag[JADE] ?? 0;
  const claim = (id: number) => player.send(ID.CS_GET_RECHARGE_REWARD, { id, act_id: TOTAL });
  await payFor(server, player, 2);
  // The purchase brings goods of its own. They must have arrived before the jade is counted, or
  // they would pass for rewards.
  await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  const before = jade();
  // The id 0 claims whatever has been reached, here the first two tiers.
  await claim(0);
  const reached = [FIRST_TIER, FIRST_TIER + 1];
  const rewards = reached.flatMap(id => readRow('RECH_REWARD_FIG', id)?.rewards ?? []);
  await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS);
  const sum = rewards.filter(([item]) => item === JADE).reduce((all, [, count]) => all + count, 0);
  expect(jade()).toBe(before + sum);
  // In turn: nothing is left to claim, this tier is already taken, and the third is not reached.
  for (const id of [0, FIRST_TIER, FIRST_TIER + 2]) {
    await claim(id);
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_GET_RECHARGE_REWARD);
  }
});
