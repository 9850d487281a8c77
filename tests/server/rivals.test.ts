/** Residents make a contest of whatever has a board or places, from its first minute on and in every turn. */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { HOUR } from '#data/const/time';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { boards } from '../../server/world/Board.ts';

const ID = ServerConst.MESSAGE_ID;
const NEWEST = 24;

/**
 * One server and one client serve all tests here, so the clock and whatever a test writes into the
 * world carry over to the tests after it.
 */
let server: GameServer;
let client: GameClient;

beforeAll(async () => {
  server = await startServer({ root: 'tests', log: () => {} });
  client = new GameClient(server);
  await client.begin('newcomer', NEWEST);
});
afterAll(() => server.close());

test('who founds a guild on the first day has company in the evening', async () => {
  const { features, player } = client.state;
  // Feature, level and VIP level are written straight into the state, so the newcomer need not
  // play to get them.
  features.open.push(SystemConst.FEATURE_ID.GUILD);
  Object.assign(player, { level: 19, vipLevel: 1 });
  const form = { name: '云深处', announcement: '', flagModelId: 2, limitParam: 10, settings: 0 };
  await client.send(ID.CS_REQUEST_CREATE_UNION, form);
  // The answer is awaited before the clock jumps, so the request has been dealt with by then.
  await client.next(ID.SC_UNION_RET_CODE);
  // Moving the clock does not do the work of the hours between; settling the agenda afterwards
  // does.
  server.world.state.clock.ahead += 10 * HOUR;
  server.world.agenda.settle();
  const members = server.world.rolesOn(NEWEST).filter(({ state }) => state.fame.guild === form.name);
  // Even with the founder among the four, three others must have joined.
  expect(members.length).toBeGreaterThan(3);
});

test('the beast of the fair waits for those who come home in the evening', () => {
  server.switches.clock({ weekday: 5, time: '23:59' });
  // After 23:59 the next 20:00 is that of the following day.
  server.switches.clock({ time: '20:00' });
  // Without a beast the defaults give 0 / 1, which fails the first check below instead of dividing
  // by nothing.
  const { health = 0, most = 1 } = server.world.state.festivalBeasts?.[NEWEST] ?? {};
  expect(health / most).toBeGreaterThan(0);
  expect(health / most).toBeLessThan(0.5);
});

/** `day` and `weekday` are the last before the turn. */
test.each([
  ['celebration', { day: 14 }, 50],
  ['prayAltar', { day: 7 }, 30],
  ['prayAltar', { day: 28 }, 30],
  ['luckyPoints', { weekday: 7 }, 40],
  ['luckyNumbers', { weekday: 7 }, 50],
  ['relicSearch', { weekday: 3 }, 50],
  ['crossWar', { weekday: 7 }, 50],
])('a new turn of %s after %o', (name, last, rivals) => {
  const board = boards.get(name);
  server.switches.clock({ ...last, time: '23:59' });
  const before = board?.entries(server.world, NEWEST);
  server.switches.clock({ time: '00:01' });
  // An unknown board gives an empty list here, which the count of rivals below refuses, though it
  // would differ from `before`.
  const after = board?.entries(server.world, NEWEST) ?? [];
  expect(after).not.toEqual(before);
  expect(after.length).toBeGreaterThan(rivals);
});

test("few of the altar's numbers are lucky", () => {
  server.switches.clock({ day: 7, time: '23:59' });
  // This is 23:50 of day 8, so the turn that began after day 7 has had almost a whole day to
  // gather tickets.
  server.switches.clock({ time: '23:50' });
  expect(server.world.state.altarLuck?.[NEWEST]?.tickets.length).toBeGreaterThan(60);
});

test('stations of the mine are held, though only one resident has come so far', async () => {
  // Everyone is sent away from the mine first, then the first resident alone is put at station 1.
  // The answer must still show somebody at each station.
  for (const { state } of server.world.residentsOn(NEWEST)) state.mine.station = 0;
  Object.assign(server.world.residentsOn(NEWEST)[0]?.state.mine ?? {}, { station: 1 });
  await client.send(ID.CS_CARBON_STONE_INFO, {});
  const { stations } = await client.next(ID.SC_CARBON_STONE_INFO);
  expect(stations.map(({ occupantCount }) => occupantCount)).not.toContain(0);
});
