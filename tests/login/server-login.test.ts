/*
 * Runs the game server itself and talks to it through test clients, covering login, role creation,
 * sessions, broken input and rewards. `beforeEach` gives each test a new server and an empty
 * `log`. A client logs in, then creates or selects a role, and takes the awaited messages with
 * `next`. CS_HEART_BEAT serves as a sign of life: its answer SC_SERVER_TIME shows that the
 * connection is still served and that what was sent earlier has been dealt with.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LoginConst } from '#data/const/LoginConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const { CS_CREATE_ROLE, CS_ENTER_GAME_SUCCESS, CS_HEART_BEAT } = ServerConst.MESSAGE_ID;
const { CS_GET_CODE_REWARD, CS_GET_SHARE_REWARD, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
const { SC_CREATE_ROLE, SC_ROLE_LIST, SC_SYS_KICK, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;
const { SC_SERVER_OPEN_TIME, SC_PLAYER_BASE_DATA, SC_PLAYER_BASE_DATA_END } = ServerConst.MESSAGE_ID;
const { SC_SYSTEM_OPEN_LIST, SC_PLAYER_ATTR } = ServerConst.MESSAGE_ID;
const { LOGIN_RESULT, CREATE_RESULT } = LoginConst;
const { PROPERTY } = PlayerConst;

/**
 * A server that takes new roles; the one numbered 3 below does not.
 */
const NEWEST = 24;
/** Where the veteran lives. */
const OLD = 8;
const FIGURE = { sex: 2, camp: 3, zhenying: 1 };
const DAY = 86_400_000;

let server: GameServer;
let log: string[];

beforeEach(async () => {
  log = [];
  server = await startServer({ root: 'tests', log: text => log.push(text) });
});

afterEach(async () => {
  // Comes before closing, so the server shuts down under the real clock and a faked date does not
  // reach the next test.
  vi.useRealTimers();
  await server.close();
});

test('a new player creates a role and enters with all its data', async () => {
  const client = new GameClient(server);
  const { code, userId: roleId } = await client.login('newcomer', NEWEST);
  expect(code).toBe(LOGIN_RESULT.SUCC);
  expect(await client.roles()).toEqual([]);

  await client.send(CS_CREATE_ROLE, { name: '叶凡', ...FIGURE });
  expect(await client.next(SC_CREATE_ROLE)).toEqual({ code: CREATE_RESULT.SUCCESS });
  // Unasked. The client reports the new role by the id that its login has brought.
  expect(await client.next(SC_ROLE_LIST)).toEqual({ roles: [{ roleId, name: '叶凡', level: 1, sex: 2 }] });

  const told = await client.select(roleId);
  const ids = told.map(({ id }) => id);
  expect(ids.slice(0, 3)).toEqual([SC_SERVER_TIME, SC_SERVER_OPEN_TIME, SC_PLAYER_BASE_DATA]);
  expect(ids.at(-1)).toBe(SC_PLAYER_BASE_DATA_END);
  expect(told[2]?.record).toMatchObject({ roleId, level: 1, figureKind: 2, figureClass: 3, loginDays: 1 });
  expect(log).toEqual([]);
});

test('the veteran has everything', async () => {
  const told = new Map(
    (await new GameClient(server).enter('veteran', OLD)).map(({ id, record }) => [id, record]),
  );
  expect(told.get(SC_SYSTEM_OPEN_LIST)).toMatchObject({
    ids: expect.arrayContaining([SystemConst.FEATURE_ID.DEVILPALACE]),
  });
  const { resource1001 } = told.get(SC_PLAYER_BASE_DATA) as { resource1001: number };
  expect(resource1001).toBeGreaterThan(1_000_000);
});

test.each([
  ['a name of six characters', { name: '一二三四五六' }, CREATE_RESULT.ERR_LENLIMIT],
  ['a blank name', { name: '  ' }, CREATE_RESULT.ERR_LENLIMIT],
  ['the name of another', { name: '素衣问剑' }, CREATE_RESULT.ERR_EXSITNAME],
  ['a forbidden word', { name: 'g M' }, CREATE_RESULT.ERR_WORDS],
  ['markup', { name: '<b>' }, CREATE_RESULT.ERR_WORDS2],
  ['a letter that nobody sees', { name: '叶\u3164凡' }, CREATE_RESULT.ERR_WORDS2],
  ['marks in a pile', { name: '叶\u0336\u0337凡' }, CREATE_RESULT.ERR_WORDS2],
  ['a script that nobody writes', { name: '𒐫𒐫' }, CREATE_RESULT.ERR_WORDS2],
  ["another's name with an accent", { name: '素衣问\u0336剑' }, CREATE_RESULT.ERR_EXSITNAME],
  ["another's name and a full stop", { name: '素衣问剑．' }, CREATE_RESULT.ERR_EXSITNAME],
  ['the name of the system', { name: '系 统' }, CREATE_RESULT.ERR_WORDS],
  ['a figure that does not exist', { name: '叶凡', camp: 5 }, CREATE_RESULT.ERR_SEX],
])('no role is created with %s', async (_, choice, code) => {
  const client = new GameClient(server);
  await client.login('newcomer', NEWEST);
  // `choice` is spread last, so the last row overrides the valid camp with 5. An accent or a full
  // stop is ignored when names are compared, which is why 素衣问剑 with either counts as taken, while
  // the pile of marks in a free name is refused as such.
  await client.send(CS_CREATE_ROLE, { ...FIGURE, ...choice });
  expect(await client.next(SC_CREATE_ROLE)).toEqual({ code });
  expect(await client.roles()).toEqual([]);
});

test('a letter of two code units counts as one in a name', async () => {
  const client = new GameClient(server);
  // Five characters but seven UTF-16 units, since 𠮷 takes two. A check by `length` would find it
  // over the limit of five.
  await client.begin('rare', NEWEST, '𠮷𠮷野家人');
  expect(client.state.name).toBe('𠮷𠮷野家人');
});

test.each([
  ['that already has one', 'veteran', OLD],
  ['on a server that takes none', 'newcomer', 3],
])('no role is created for an account %s', async (_, account, id) => {
  const client = new GameClient(server);
  await client.login(account, id);
  await client.send(CS_CREATE_ROLE, { name: '叶凡', ...FIGURE });
  expect(await client.next(SC_CREATE_ROLE)).toEqual({ code: CREATE_RESULT.ERR_FULL });
});

test.each([
  ['a server under repair', 'newcomer', 5, LOGIN_RESULT.SERVER_MAINTAIN],
  ['a server under repair as a tester', 'tester', 5, LOGIN_RESULT.SUCC],
  ['a server that does not exist', 'newcomer', 77, LOGIN_RESULT.SERVER_ERROR],
])('login to %s', async (_, account, id, code) => {
  expect((await new GameClient(server).login(account, id)).code).toBe(code);
});

test('only who the publisher has signed lately gets in', async () => {
  const { token } = await GameClient.sign(server, 'newcomer');
  const results = async (account: string, sign: string) =>
    (await new GameClient(server).loginWith(account, NEWEST, sign)).code;
  expect(await results('newcomer', token)).toBe(LOGIN_RESULT.SUCC);
  expect(await results('veteran', token)).toBe(LOGIN_RESULT.FAIL);
  expect(await results('newcomer', '')).toBe(LOGIN_RESULT.FAIL);
  // A later time does not go with the signature.
  expect(await results('newcomer', token.replace(/^\d+/, '9999999999'))).toBe(LOGIN_RESULT.FAIL);
  // Only `Date` is faked, as the sockets still need working timers. Eight days on, the token that
  // was good above has run out, and the result code tells that apart from a bad signature.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 8 * DAY });
  expect(await results('newcomer', token)).toBe(LOGIN_RESULT.LOGIN_TIMEOUT);
});

test('a second login of an account ends the first', async () => {
  const first = new GameClient(server);
  await first.enter('veteran', OLD);
  const second = new GameClient(server);
  await second.enter('veteran', OLD);
  expect(await first.next(SC_SYS_KICK)).toEqual({ reason: 1 });
  await first.closed();
  await second.send(CS_HEART_BEAT, {});
  await second.next(SC_SERVER_TIME);
});

test('a connection that logs in as another account leaves the role of the first', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  await client.login('tester', NEWEST);
  // The veteran's role must still exist and have no client: a role that was not found would give
  // undefined, which `toBeNull` rejects.
  expect(server.world.roles.find(({ state }) => state === client.state)?.client).toBeNull();
  await new GameClient(server).enter('veteran', OLD);
  // A new login of the veteran ends the connection that holds the role. This one has passed to the
  // tester, so it must stay open.
  expect(client.isClosed).toBe(false);
});

test.each([
  ['text', 'hello'],
  ['a frame that is too short', new Uint8Array([0, 0, 0, 1, 0, 0x2b, 0x04, 9])],
  ['a frame that is too long', new Uint8Array([0, 1, 0, 1, 0, 0x27, 0x10])],
  ['a huge message', new Uint8Array(2 ** 18)],
])('%s ends that one connection and is logged', async (_, message) => {
  // The good client stays connected throughout, to show that the fault of one ends no other.
  const [good, bad] = [new GameClient(server), new GameClient(server)];
  await good.enter('veteran', OLD);
  await bad.login('newcomer', NEWEST);
  await bad.sendBytes(message);
  await bad.closed();
  await good.send(CS_HEART_BEAT, {});
  await good.next(SC_SERVER_TIME);
  expect(log).toEqual([expect.stringContaining('newcomer')]);
});

test('a request without an answer is logged once, and play goes on', async () => {
  Reflect.deleteProperty(server.world.features.requests, CS_ENTER_GAME_SUCCESS);
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  // The same request goes out twice for a single log entry. The heartbeat comes last, so its
  // answer proves that both were passed over without closing the connection.
  for (const id of [CS_ENTER_GAME_SUCCESS, CS_ENTER_GAME_SUCCESS, CS_HEART_BEAT] as const)
    await client.send(id, {});
  await client.next(SC_SERVER_TIME);
  expect(log).toEqual([expect.stringContaining('CS_ENTER_GAME_SUCCESS')]);
});

test('a gift code is good once, however it is typed', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  const redeem = (code: string) => client.send(CS_GET_CODE_REWARD, { code });
  // A leading space and small letters still match YUNDU888, and the second spelling counts as the
  // same code.
  await redeem(' yundu888');
  expect((await client.next(SC_PLAYER_ATTR)).changes).toEqual([
    { id: PROPERTY.PRO_PLAYER_GOLD, value: 66_667_554 },
    { id: PROPERTY.PRO_PLAYER_COIN, value: 66_755_554 },
  ]);
  await redeem('YUNDU888');
  const refusal = { kind: 1, request: CS_GET_CODE_REWARD, args: [] };
  expect(await client.next(SC_SYS_ERROR)).toEqual({ ...refusal, code: 4102 });
  // `constructor` is a property that plain objects inherit, so a bare lookup by key would find
  // something. It has to be refused as unknown (4101), not as used (4102).
  await redeem('constructor');
  expect(await client.next(SC_SYS_ERROR)).toEqual({ ...refusal, code: 4101 });
  expect(log).toEqual([]);
});

test('a fault of the server is told and logged, and play goes on', async () => {
  const client = new GameClient(server);
  const [veteran] = server.world.rolesOf('veteran');
  await client.enter('veteran', OLD);
  // Breaks the role's state on the server, so that handling the gift code throws. If the veteran
  // were missing, the change would go to an empty object and the test would fail below.
  Object.assign(veteran?.state ?? {}, { gifts: null });
  await client.send(CS_GET_CODE_REWARD, { code: 'YUNDU888' });
  expect((await client.next(SC_SYS_ERROR)).code).toBe(172);
  expect(log).toEqual([expect.stringContaining('gifts.ts')]);
  await client.send(CS_HEART_BEAT, {});
  await client.next(SC_SERVER_TIME);
});

test('sharing pays once a day', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  const jade = () => client.state.bag[1001] ?? 0;
  const paid = async () => {
    const before = jade();
    await client.send(CS_GET_SHARE_REWARD, { reward_id: 0 });
    // A share that pays nothing may bring no message, so the heartbeat's answer marks the moment
    // when the bag can be read.
    await client.send(CS_HEART_BEAT, {});
    await client.next(SC_SERVER_TIME);
    return jade() - before;
  };
  // The elements are awaited from left to right, so 188 belongs to the first share and 0 to the
  // second of the same day.
  expect([await paid(), await paid()]).toEqual([188, 0]);
  server.switches.clock({ time: '00:00' });
  // The new day tells the time, and so does the switch.
  await client.next(SC_SERVER_TIME);
  // Both messages must be taken before the next share. One left over would pass in `paid` for the
  // heartbeat's answer, and the bag could be read before the reward has come.
  await client.next(SC_SERVER_TIME);
  expect(await paid()).toBe(188);
});
