/** Digging for treasures: what a dig costs, what many bring, and what can be taken without digging. */
import { expect, test } from 'vitest';
import { ServerConst } from '#core/const/ServerConst';
import { payFor } from '#tests/payFor';
import { serveVeteran } from '#tests/serveVeteran';
import { SHARD } from '../../data/tables/activity/festival/treasureDigs.ts';
import { readRow } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
/** The place of the lantern fair, and the festival that holds the other one. */
const PLACE = 28_201;
const [FREE_GIFT, PAID_GIFT] = [2_820_101, 2_820_102];
const [ONCE, TEN_TIMES] = [1, 2];

test('a day has one free dig; ten digs reach the first stage, whose reward is taken once', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 6, time: '12:00' });
  const ticket = readRow('TREASURE_PARAM_FIG', PLACE)?.costItemId ?? 0;
  const own = (item: number) => player.state.bag[item] ?? 0;
  const [tickets, shards] = [own(ticket), own(SHARD)];
  const dig = async (type: number) => {
    await player.send(ID.CS_TREASURE_MJ_LOTTERY, { act_id: PLACE, type });
    return (await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS)) && player.next(ID.SC_TREASURE_MJ_INFO);
  };
  const claim = () => player.send(ID.CS_TREASURE_MJ_GET_REWARD, { act_id: PLACE, reward_id: 1 });
  const { count, freeAt } = await dig(ONCE);
  // The next one is free with the new day, and not at noon.
  expect([count, freeAt * 1000]).toEqual([1, new Date(server.world.clock.now).setHours(24, 0, 0, 0)]);
  expect(own(ticket)).toBe(tickets);
  await claim();
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_TREASURE_MJ_GET_REWARD);
  expect((await dig(TEN_TIMES)).count).toBe(11);
  expect([own(ticket), own(SHARD)]).toEqual([tickets - 10, shards + 11]);
  await claim();
  expect((await player.next(ID.SC_TREASURE_MJ_INFO)).stages).toEqual([1, 0, 0, 0, 0]);
  await claim();
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_TREASURE_MJ_GET_REWARD);
});

test('the free gift waits from the beginning, others once they are paid for', async () => {
  const { server, player } = await serveVeteran();
  server.switches.clock({ weekday: 6, time: '12:00' });
  const take = (rank: number) => player.send(ID.CS_TREASURE_MJ_DIRECT_REWARD, { act_sub_type: 0, rank });
  const refused = async () =>
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_TREASURE_MJ_DIRECT_REWARD);
  await take(PAID_GIFT);
  await refused();
  await take(FREE_GIFT);
  await player.next(ID.SC_TREASURE_MJ_DIRECT_INFO_UPDATE);
  await take(FREE_GIFT);
  await refused();
  expect(await payFor(server, player, PAID_GIFT)).toBe(true);
  const { goods } = await player.next(ID.SC_TREASURE_MJ_DIRECT_INFO_UPDATE);
  expect(goods[1]).toEqual({ id: PAID_GIFT, bought: 1, waiting: 1 });
});
