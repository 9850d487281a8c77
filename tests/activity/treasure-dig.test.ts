/** Digging for treasures: what a dig costs, what many bring, and what can be taken without digging. */

import { expect, test } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { SHARD } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, timeOn } from '#data/const/time';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';
import { runningActivities } from '../../server/activity/ActivityRuns.ts';
import type { GameServer } from '../../server/GameServer.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';
import type { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * What the request calls its type: a single dig, or ten together.
 */
const [ONCE, TEN_TIMES] = [1, 2];
const WEEKS = 6;

/** Today, or so many days later. */
const placesOf = (world: World, later = 0) =>
  runningActivities(
    world.rolesOf('veteran')[0] as Role,
    [ActivityConst.KIND.TREASURE_MJ],
    addDays(world.clock.now, later),
  );
/** That of the lantern fair. */
function toPlace({ switches, world }: GameServer): number {
  // The day of the week decides which place is open, so it is set before the place is looked up.
  switches.clock({ weekday: 6, time: '12:00' });
  return placesOf(world)[0] ?? 0;
}

test('a day has one free dig; ten digs reach the first stage, whose reward is taken once', async () => {
  const { server, player } = await serveVeteran();
  const PLACE = toPlace(server);
  const ticket = readRow('TREASURE_PARAM_FIG', PLACE)?.costItemId ?? 0;
  // More than the test needs, so that no dig fails for want of tickets. The bag is noted after
  // this, and the later sums start from there.
  player.state.bag[ticket] = 20;
  const own = (item: number) => player.state.bag[item] ?? 0;
  const [tickets, shards] = [own(ticket), own(SHARD)];
  // A dig is answered twice: with the items found, then with the new state. Both are awaited, and
  // the second is what the caller gets.
  const dig = async (type: number) => {
    await player.send(ID.CS_TREASURE_MJ_LOTTERY, { act_id: PLACE, type });
    return (await player.next(ID.SC_BAG_SHOW_GETTED_ITEMS)) && player.next(ID.SC_TREASURE_MJ_INFO);
  };
  const claim = () => player.send(ID.CS_TREASURE_MJ_GET_REWARD, { act_id: PLACE, reward_id: 1 });
  // The time of the next free dig comes in seconds, hence the factor before it is compared.
  const { count, freeAt } = await dig(ONCE);
  // The next one is free with the new day, and not at noon.
  expect([count, freeAt * 1000]).toEqual([1, timeOn(server.world.clock.now, '24:00')]);
  // The free dig took no ticket.
  expect(own(ticket)).toBe(tickets);
  // One dig is too few for the first stage.
  await claim();
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_TREASURE_MJ_GET_REWARD);
  // The free dig counts too: 1 + 10 = 11.
  expect((await dig(TEN_TIMES)).count).toBe(11);
  // Ten tickets pay for ten digs, but the shards were noted before the free one, so there are
  // eleven: one for each dig.
  expect([own(ticket), own(SHARD)]).toEqual([tickets - 10, shards + 11]);
  await claim();
  // One entry for each stage; the first is marked as taken and the others are untouched.
  expect((await player.next(ID.SC_TREASURE_MJ_INFO)).stages).toEqual([1, 0, 0, 0, 0]);
  // The stage is still reached, but its reward was taken, so asking again is refused.
  await claim();
  expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_TREASURE_MJ_GET_REWARD);
});

test('the free gift waits from the beginning, others once they are paid for', async () => {
  const { server, player } = await serveVeteran();
  const PLACE = toPlace(server);
  // The number of a gift is that of its place times 100, plus its rank: place 7 would have 701 and
  // 702. The request carries this whole number in its rank.
  const [FREE_GIFT, PAID_GIFT] = [PLACE * 100 + 1, PLACE * 100 + 2];
  const take = (rank: number) => player.send(ID.CS_TREASURE_MJ_DIRECT_REWARD, { act_sub_type: 0, rank });
  const refused = async () =>
    expect((await player.next(ID.SC_SYS_ERROR)).request).toBe(ID.CS_TREASURE_MJ_DIRECT_REWARD);
  await take(PAID_GIFT);
  await refused();
  await take(FREE_GIFT);
  await player.next(ID.SC_TREASURE_MJ_DIRECT_INFO_UPDATE);
  // Free, but just once.
  await take(FREE_GIFT);
  await refused();
  expect(await payFor(server, player, PAID_GIFT)).toBe(true);
  const { goods } = await player.next(ID.SC_TREASURE_MJ_DIRECT_INFO_UPDATE);
  // Paying doesn't hand over the gift: one is bought and one waits to be taken.
  expect(goods[1]).toEqual({ id: PAID_GIFT, bought: 1, waiting: 1 });
});

test('all places of treasures come by turns, one in each festival', async () => {
  const { server } = await serveVeteran();
  // Asks for 42 days in a row, counted from today, without moving the clock.
  const days = Array.from({ length: 7 * WEEKS }, (_, day) => placesOf(server.world, day));
  // Neither a day without a place nor one with two.
  for (const places of days) expect(places).toHaveLength(1);
  const kinds = new Set(days.flat().map(place => readRow('ACTIVITY_TIME_FIG', place)?.treasure));
  // Within these six weeks each kind of treasure has had its turn, since the set is as large as
  // the table of kinds.
  expect(kinds.size).toBe(Object.keys(ActivityConst.TREASURE_ITEM).length);
});
