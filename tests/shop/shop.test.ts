/** What the local server sells, to whom, and how often. */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { weekStart } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const { CS_SHOP_BUY, SC_BAG_DATA_LIST, SC_BAG_SHOW_GETTED_ITEMS, SC_PLAYER_BASE_DATA } =
  ServerConst.MESSAGE_ID;
const { SC_SHOP_BUYDATAUPDATE, SC_SHOP_DATA, SC_SHOP_MYSTERYDATAUPDATE } = ServerConst.MESSAGE_ID;

/** Where the veteran plays. */
const OLD = 8;
/** Sold for coins, any number of them. */
const [ORDERS, ORDER, PRICE] = [4001, 200801, 2000];
/** Ten a day, at four fifths of 100 jade. */
const [TICKETS, TICKET] = [1001, 200229];
/** Five a week. */
const WEEKLY = 1014;
/** For the first days of a server. */
const GIFT = 1002;

let server: GameServer;
// Each test has a server of its own, so a clock moved to midnight in one doesn't reach the next.
beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
});
afterEach(() => server.close());

/** Enters the game anew: what the server tells there of coins, of the goods, and of the shops. */
async function enter() {
  const client = new GameClient(server);
  const told = await client.enter('veteran', OLD);
  // Takes the first reply with that id out of all that the login brought. The cast lets each
  // caller name the type, and a reply that never came makes the destructuring below throw.
  const record = (id: number) => told.find(reply => reply.id === id)?.record as never;
  const { resource1002 } = record(SC_PLAYER_BASE_DATA) as { resource1002: number };
  const { bags } = record(SC_BAG_DATA_LIST) as { bags: { items: { itemId: number; count: number }[] }[] };
  // An item that lies in no bag is not found, and counts as 0 below.
  const orders = bags.flatMap(({ items }) => items).find(({ itemId }) => itemId === ORDER);
  const shops: Replies[typeof SC_SHOP_DATA] = record(SC_SHOP_DATA);
  return { client, owned: [resource1002, orders?.count ?? 0] as const, shops };
}

test('a purchase is done whole or not at all, however the connection ends', async () => {
  const { client, owned } = await enter();
  const [coins, orders] = owned;
  await client.send(CS_SHOP_BUY, { id: ORDERS, num: 12, extra: 1 });
  expect((await client.next(SC_BAG_SHOW_GETTED_ITEMS)).groups[0]?.items).toEqual([
    { itemId: ORDER, count: 12, isExtra: false },
  ]);
  client.close();
  // Entering anew reads the coins and orders from a fresh login, so they are what the server kept
  // and not what the first client had worked out.
  const next = await enter();
  expect(next.owned).toEqual([coins - 12 * PRICE, orders + 12]);

  // The answer to this one is never heard.
  await next.client.send(CS_SHOP_BUY, { id: ORDERS, num: 1, extra: 0 });
  next.client.close();
  // Waits until the connection has really ended. Otherwise the next login could overlap with the
  // one that is going.
  await next.client.closed();
  // Both purchases count from the first login: 12 and 1 make 13 orders, for 26,000 coins.
  expect((await enter()).owned).toEqual([coins - 13 * PRICE, orders + 13]);
});

test('limits count by the day, also in a shop that is open at midnight', async () => {
  const { client } = await enter();
  // Read anew at each call from the state that the server itself goes by. The tests below also
  // write to it, to bring about a case without playing up to it.
  const jade = () => client.state.bag[1001] ?? 0;
  const before = jade();
  expect(await client.gains(CS_SHOP_BUY, { id: TICKETS, num: 9, extra: 0 })).toEqual([[TICKET, 9]]);
  expect(await client.next(SC_SHOP_BUYDATAUPDATE)).toEqual({ id: TICKETS, num: 9 });
  // Four fifths of 100 jade are 80, so nine tickets cost 720.
  expect(before - jade()).toBe(9 * 80);
  // 9 and 2 would be 11, over the limit of ten, and the whole request is refused instead of being
  // cut down to 1. The single ticket bought next shows that the refusal used up nothing.
  await client.refusal(CS_SHOP_BUY, { id: TICKETS, num: 2, extra: 0 });
  await client.gains(CS_SHOP_BUY, { id: TICKETS, num: 1, extra: 0 });

  server.switches.clock({ time: '00:00' });
  // At midnight the server tells the emptied counts unasked, without a new login, and then the
  // changing goods. After that all ten can be bought again.
  expect((await client.next(SC_SHOP_DATA)).bought).toEqual([]);
  await client.next(SC_SHOP_MYSTERYDATAUPDATE);
  expect(await client.gains(CS_SHOP_BUY, { id: TICKETS, num: 10, extra: 0 })).toEqual([[TICKET, 10]]);
});

test('dear things are sold again with the next week', async () => {
  const { client } = await enter();
  const buy = { id: WEEKLY, num: 1, extra: 0 };
  // Five bought at the very first moment of this week still count against it.
  const bought = { count: 5, at: weekStart(Date.now()) };
  client.state.shop.bought[WEEKLY] = bought;
  await client.refusal(CS_SHOP_BUY, buy);
  // The state holds this same object, so the change reaches the server. One less puts the
  // purchases at the end of the last week, and the limit is free again.
  bought.at--;
  await client.gains(CS_SHOP_BUY, buy);
});

test('what the shops would not offer is refused', async () => {
  const { client, shops } = await enter();
  // The ids 2001 to 2020 without those on offer. As nine are offered, at least eleven remain, so
  // there is always a first one to try.
  const hidden = Array.from({ length: 20 }, (_, i) => 2001 + i).filter(id =>
    shops.changing.every(goods => goods.id !== id),
  );
  expect(shops.changing).toHaveLength(9);
  // In turn: an id that is not sold, no pieces, less than none, a number whose price would be
  // 4,000,000,000,000 coins, the gift on a server past its first days, and goods that are not on
  // offer now.
  for (const [id = 0, num] of [
    [1, 1],
    [ORDERS, 0],
    [ORDERS, -5],
    [ORDERS, 2_000_000_000],
    [GIFT, 1],
    [hidden[0], 1],
  ] as const) {
    await client.refusal(CS_SHOP_BUY, { id, num, extra: 0 });
  }
  // Taken away only now, so that the refusal below is due to the missing level.
  client.state.player.vipLevel = 0;
  const forGuests = 1012;
  await client.refusal(CS_SHOP_BUY, { id: forGuests, num: 1, extra: 0 });
});
