/** Buying at the local server. */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ServerConst } from '#core/const/ServerConst';
import { GameClient } from '#tests/GameClient';
import { type GameServer, startServer } from '../server/GameServer.ts';

const { CS_SHOP_BUY, SC_BAG_DATA_LIST, SC_BAG_SHOW_GETTED_ITEMS, SC_PLAYER_BASE_DATA, SC_SYS_ERROR } =
  ServerConst.MESSAGE_ID;

/** Where the veteran plays. */
const OLD = 8;
/**
 * The entry in the shop, the item it gives, and the jade that one of them costs.
 */
const [ORDERS, ORDER, PRICE] = [3001, 200801, 20];

let server: GameServer;
beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
});
afterEach(() => server.close());

/** Enters the game anew: what the server tells there of jade and of the goods. */
async function enter(): Promise<{ client: GameClient; owned: [jade: number, orders: number] }> {
  // Jade comes with the base data, and the goods are looked for in every bag. Without a heap of
  // them the count is 0, so the sums below hold for an empty start too.
  const client = new GameClient(server);
  const told = await client.enter('veteran', OLD);
  const record = (id: number) => told.find(reply => reply.id === id)?.record as never;
  const { resource1001 } = record(SC_PLAYER_BASE_DATA) as { resource1001: number };
  const { bags } = record(SC_BAG_DATA_LIST) as { bags: { items: { itemId: number; count: number }[] }[] };
  const orders = bags.flatMap(({ items }) => items).find(({ itemId }) => itemId === ORDER);
  return { client, owned: [resource1001, orders?.count ?? 0] };
}

test('a purchase is done whole or not at all, however the connection ends', async () => {
  const { client, owned } = await enter();
  const [jade, orders] = owned;
  await client.send(CS_SHOP_BUY, { id: ORDERS, num: 12, extra: 1 });
  expect((await client.next(SC_BAG_SHOW_GETTED_ITEMS)).groups[0]?.items).toEqual([
    { itemId: ORDER, count: 12, isExtra: false },
  ]);
  // The first of these would cost 40 billion jade. Each is refused with an error that names the
  // purchase, and the connection stays usable for the next.
  for (const [id, num] of [
    [ORDERS, 2_000_000_000],
    [ORDERS, 0],
    [ORDERS, -5],
    [1, 1],
  ] as const) {
    await client.send(CS_SHOP_BUY, { id, num, extra: 0 });
    expect((await client.next(SC_SYS_ERROR)).request).toBe(CS_SHOP_BUY);
  }
  client.close();
  const next = await enter();
  // The twelve cost 240 jade, and none of the four refusals has left a trace.
  expect(next.owned).toEqual([jade - 12 * PRICE, orders + 12]);

  // The answer to this one is never heard.
  await next.client.send(CS_SHOP_BUY, { id: ORDERS, num: 1, extra: 0 });
  next.client.close();
  // Waits for the end of the connection before entering again; the purchase must count although
  // its answer was not read, which makes 260 jade for 13.
  await next.client.closed();
  expect((await enter()).owned).toEqual([jade - 13 * PRICE, orders + 13]);
});
