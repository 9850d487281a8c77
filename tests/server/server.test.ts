/*
 * Each test talks to a real game server over HTTP and WebSocket, as browsers, players and the
 * publisher do. The server gives out a small build in a temporary folder, and its log is gathered
 * in a list. Helpers look up the current server whenever they are called, so a test may close it
 * and start another with other options. The switches under `test/` need the world's secret and
 * bring about what is hard to wait for, such as another day or a lost connection. Afterwards the
 * server is closed and the folder removed.
 */
import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { request } from 'node:http';
import { networkInterfaces, tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { gunzipSync } from 'node:zlib';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, DAY, dayStart, weekdayOf } from '#data/const/time';
import { clockTime } from '#tests/bench/when';
import { GameClient } from '#tests/server/GameClient';
import { orderOf, payOrder } from '#tests/server/payFor';
import type { ServerListAnswer } from '../../sdk/services.ts';
import { type GameServer, type ServerOptions, startServer } from '../../server/GameServer.ts';
import type { RoleState } from '../../server/world/Role.ts';
import { WorldStore } from '../../server/world/store/WorldStore.ts';

const { CS_GET_SHARE_REWARD, CS_HEART_BEAT } = ServerConst.MESSAGE_ID;
const { SC_PLAYER_BASE_DATA, SC_SERVER_TIME, SC_SERVER_OPEN_TIME } = ServerConst.MESSAGE_ID;

/** The veteran's server. */
const OLD = 8;
const MONTH_CARD = 3001;

let folder: string;
let server: GameServer;
let log: string[];

async function start(options: Partial<ServerOptions> = {}): Promise<void> {
  // The options come last and so replace the defaults. The callback looks up `log` with each line,
  // so after a new list is assigned, lines go there.
  server = await startServer({ root: join(folder, 'build'), log: text => log.push(text), ...options });
}

beforeEach(async () => {
  log = [];
  folder = mkdtempSync(join(tmpdir(), 'server-'));
  const files = {
    'index.html': '<p>云渡九霄</p>',
    'js/main-AB12CD34.js': 'run();'.repeat(99),
    'version/map.json': '{}',
  };
  for (const [path, text] of Object.entries({
    ...files,
    'art/a.webp': 'picture',
    'art/a-01234abcde.bin': 'painting',
    '.ledger.json': '{}',
  })) {
    // Joining `..` to the path of a file gives its folder.
    mkdirSync(join(folder, 'build', path, '..'), { recursive: true });
    writeFileSync(join(folder, 'build', path), text);
  }
  // This lies beside the served folder, not in it, and is what the odd paths below try to reach.
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  await start();
});

// The server is closed first, as it may still use files in the folder.
afterEach(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

/**
 * The server's address ends with a slash, so paths are given without one in front.
 */
const get = (path: string, headers = {}) => fetch(server.address + path, { headers });
const order = (path: string, body = '', headers = {}) =>
  fetch(server.address + path, { method: 'POST', body, headers });
/** Throws a switch as whoever has started the server. */
const flip = (path: string) => order(`test/${path}`, '', { authorization: server.world.secret });

// ---- files

test('texts are compressed as the browser likes it, and pictures are left alone', async () => {
  for (const encoding of ['gzip', 'br']) {
    // `deflate` is offered first and without a lower weight, yet the answer has to use the other
    // encoding.
    const answer = await get('js/main-AB12CD34.js', { 'accept-encoding': `deflate, ${encoding};q=0.9` });
    expect(answer.headers.get('content-encoding')).toBe(encoding);
    // The length is that of the compressed body; the text itself has 99 times 6, that is 594
    // characters.
    expect(Number(answer.headers.get('content-length'))).toBeLessThan(100);
    expect(await answer.text()).toBe('run();'.repeat(99));
  }
  const picture = await get('art/a.webp');
  expect([picture.headers.get('content-type'), picture.headers.get('content-encoding')]).toEqual([
    'image/webp',
    null,
  ]);
});

// A hash in the name or a `v` in the address lets a file be kept for ever, as its content is then
// tied to that address. The map of versions must be asked for anew even with a `v`, or a browser
// would go on using old addresses.
test.each([
  ['index.html', false],
  ['js/main-AB12CD34.js', true],
  ['art/a.webp', false],
  ['art/a.webp?v=1', true],
  ['art/a-01234abcde.bin', true],
  ['version/map.json?v=1', false],
])('whether browsers may keep %s for ever: %s', async (path, kept) => {
  const { headers } = await get(path);
  expect(headers.get('cache-control')).toBe(kept ? 'public, max-age=31536000, immutable' : 'no-cache');
  // Asking again with the tag costs no second transfer: an unchanged file is answered with 304,
  // whether it may be kept or not.
  const again = await get(path, { 'if-none-match': headers.get('etag') });
  expect(again.status).toBe(304);
});

test('a changed file is given out at once', async () => {
  // The first answer is read to its end, so that anything the server remembers of the file is in
  // place before it changes.
  await (await get('index.html')).text();
  writeFileSync(join(folder, 'build/index.html'), '<p>new</p>');
  expect(await (await get('index.html')).text()).toBe('<p>new</p>');
});

// The paths climb out of the folder with plain, encoded and backslash separators; the rest are a
// hidden file, a zero byte, a broken escape and folders.
test.each([
  '/../secret.txt',
  '/%2e%2e/secret.txt',
  '/..%2fsecret.txt',
  '/art/..%2f..%2fsecret.txt',
  '/..%5csecret.txt',
  '/.ledger.json',
  '/art/a.webp%00',
  '/%',
  '/art',
  '/',
])('%s gives nothing', async path => {
  // Unlike `fetch`, it sends the address as it is.
  const status = await new Promise(done => {
    // `resume` throws the body away; unread, it would keep the connection busy.
    request(server.address, { path }, answer => done(answer.resume().statusCode)).end();
  });
  expect(status).toBe(404);
});

// ---- the publisher's services

test('the server list leads back to this server and knows where an account has played', async () => {
  const ask = async (account: string) =>
    (await get(`api/servers?userId=${account}`)).json() as Promise<ServerListAnswer>;
  const { servers, recommended, recent } = await ask('newcomer');
  expect(servers.length).toBeGreaterThan(20);
  // Every state that a server can have must occur somewhere in the list.
  expect(new Set(servers.map(({ state }) => state))).toEqual(
    new Set(Object.values(ServerConst.SERVER_STATE)),
  );
  expect(servers.filter(({ newRoles }) => newRoles === 0)).toHaveLength(1);
  // The address is put together from the entry's host and port, as a client has to do it.
  expect(`http://${servers[0]?.host}:${servers[0]?.port}/`).toBe(server.address);
  expect(servers.some(({ id }) => id === recommended?.[0])).toBe(true);
  expect(recent).toEqual([]);
  // An account's history maps the id of the server to the name of the role there.
  expect((await ask('veteran')).recent).toEqual([{ [OLD]: '墨池听雨' }]);
});

test('services refuse what makes no sense', async () => {
  // Bodies that cannot be used give 400, while a known path asked with the wrong method gives 404,
  // as if it did not exist.
  const statuses = [
    order('api/login', '{"userId":5}'),
    order('api/login', 'x'),
    get('api/login'),
    order('api/servers'),
  ];
  expect((await Promise.all(statuses)).map(({ status }) => status)).toEqual([400, 400, 404, 404]);
});

test('an error report stands in the log as one line, and many do not fill it', async () => {
  // The line break in the report must come out escaped, or its second half would look like a log
  // entry of its own.
  await order('api/error', JSON.stringify({ report: 'TypeError\nforged line' }));
  expect(log).toEqual(['Client error: {"report":"TypeError\\nforged line"}']);
  await Promise.all(Array.from({ length: 99 }, () => order('api/error', '{}')));
  // A hundred reports have come in by now, so most must have been dropped.
  expect(log.length).toBeLessThan(30);
});

test('developers get single tables as they are in the house', async () => {
  const table = (await (await get('res/config/live/ITEM.json?t=1')).json()) as Record<
    number,
    { name: string }
  >;
  expect(table[1001]?.name).toBe('仙玉');
  expect((await get('res/config/live/NOTHING.json')).status).toBe(404);
});

// ---- the world

describe('the saved world', () => {
  // The old server is closed before the list is emptied, so that `log` holds only what the new
  // start has to say.
  const restart = async (saveFile: string) => {
    await server.close();
    log = [];
    await start({ saveFile });
  };
  const enter = async (account = 'veteran', home = OLD) => {
    const client = new GameClient(server);
    const told = await client.enter(account, home);
    // The amount is taken from what the server sends on entering, not from its memory, so it shows
    // what a returning player would see.
    const own = told.find(({ id }) => id === SC_PLAYER_BASE_DATA)?.record as { resource1001: number };
    return { client, jade: own.resource1001 };
  };

  test('what a player did is on the disk soon, however the server ends', async () => {
    const saveFile = join(folder, 'save/world.mdb');
    await restart(saveFile);
    const { client, jade } = await enter();
    await client.send(CS_GET_SHARE_REWARD, { reward_id: 0 });
    // The reward is 188; waiting here makes sure that it has been booked before the disk is looked
    // at.
    await vi.waitFor(() => expect(client.state.bag[1001]).toBe(jade + 188));
    // Saving follows a little after the change, so it gets a quarter of a second.
    await wait(250);
    // What a server leaves that is killed at this moment.
    const left = join(folder, 'left/world.mdb');
    // The copy is made while the server still runs, so it holds nothing that is written only on
    // closing.
    cpSync(saveFile, left);
    await restart(left);
    expect((await enter()).jade).toBe(jade + 188);
    await restart(saveFile);
    // The original file has also been closed properly. Both must show the reward exactly once.
    expect((await enter()).jade).toBe(jade + 188);
    expect(log).toEqual([]);
  });

  test('what the publisher has heard to be paid is on the disk, and what is not there he tells of again', async () => {
    const saveFile = join(folder, 'save/world.mdb');
    await restart(saveFile);
    const { client } = await enter();
    const payment = await orderOf(client, MONTH_CARD);
    // The method is replaced on the prototype, so the store that the running server has already
    // opened fails as well.
    const write = vi.spyOn(WorldStore.prototype, 'write').mockRejectedValue(new Error('The disk is full'));
    // As long as the payment is not on the disk it is not confirmed, which is why the publisher
    // will send it again.
    expect(await payOrder(server, payment)).toBeFalsy();
    write.mockRestore();
    expect(await payOrder(server, payment)).toBe(true);
    // What a server leaves that is killed at this moment.
    const left = join(folder, 'left/world.mdb');
    cpSync(saveFile, left);
    await restart(left);
    const { client: returned } = await enter();
    // The order was told twice but stands there once, and the card runs as long as it did before
    // the restart.
    expect(Object.keys(returned.state.purchases)).toEqual([payment.order_id]);
    expect(returned.state.monthCards[MONTH_CARD]).toEqual(client.state.monthCards[MONTH_CARD]);
  });

  test('who comes first after a long absence is in the present, and pays for days to come', async () => {
    const saveFile = join(folder, 'save/world.mdb');
    await restart(saveFile);
    // Only `Date` is faked, so timers and sockets work on in real time. The save was written five
    // days before the start that follows.
    vi.useFakeTimers({ now: Date.now() + 5 * DAY, toFake: ['Date'] });
    try {
      await restart(saveFile);
      const { client } = await enter();
      expect(await payOrder(server, await orderOf(client, MONTH_CARD))).toBe(true);
      // Today is the first of thirty.
      expect(client.state.monthCards[MONTH_CARD]?.endsAt).toBe(addDays(dayStart(Date.now()), 30));
    } finally {
      // The real clock must come back even when a check fails, or later tests would live in the
      // future.
      vi.useRealTimers();
    }
  });

  test.each([1, 2])('worlds of format %i, as earlier versions wrote them, are played on', async format => {
    const text = gunzipSync(readFileSync(`tests/server/worlds/format-${format}.json.gz`));
    writeFileSync(join(folder, 'world.json'), text);
    // The template turns the bytes into text before they are parsed.
    const saved = JSON.parse(`${text}`).roles.find(({ account }: RoleState) => account === 'veteran');
    // The first round takes the old text over into the new store; the second starts from that
    // store and must find the same.
    for (const _ of ['taken over', 'a start later']) {
      await restart(join(folder, 'world.mdb'));
      const { client, jade } = await enter();
      expect(jade).toBe(saved.bag[1001]);
      expect(client.state.createdAt).toBe(saved.createdAt);
      expect(client.state.friends.friends).toContain(208_001);
      await enter('old friend', 24);
      expect(log).toEqual([]);
    }
    // The old text stays under another name, byte for byte, also after the second start.
    expect(readFileSync(join(folder, 'world.json.old'))).toEqual(text);
  });

  // The texts are cut short, valid without being a world, of an unknown format, and of a known
  // format without roles.
  test.each(['{"format":1,"roles"', 'null', '{"format":0}', '{"format":1}'])(
    'the broken text %s of an earlier version is kept',
    async content => {
      writeFileSync(join(folder, 'world.json'), content);
      await restart(join(folder, 'world.mdb'));
      const kept = readdirSync(folder).filter(file => file.startsWith('world.json.broken'));
      // Exactly one file is kept, its content unchanged, and the single line in the log names it.
      expect(kept.map(file => readFileSync(join(folder, file), 'utf8'))).toEqual([content]);
      expect(log).toEqual([expect.stringContaining(String(kept[0]))]);
      // A broken text does not stop the server: a player can enter the world that begins instead.
      await enter();
    },
  );
});

// ---- strangers

test('a page of another site gets neither the socket, nor orders, nor the switches', async () => {
  const origin = 'http://127.0.0.1:1';
  const { secret } = server.world;
  // A foreign origin is refused with 403 even if it brings the secret. Without the right secret a
  // switch answers 404, as if there were none. Origins have no slash at the end, so the last
  // character of the server's address is cut off.
  const answers = [
    order('api/login', '{"userId":"veteran"}', { origin }),
    order('test/hello', '', { origin, authorization: secret }),
    order('test/hello'),
    order('test/hello', '', { authorization: secret.replace(/./g, '0') }),
    order('test/hello', '', { authorization: secret, origin: server.address.slice(0, -1) }),
  ];
  expect((await Promise.all(answers)).map(({ status }) => status)).toEqual([403, 403, 404, 404, 200]);
  const opened = (from: string) =>
    new Promise(done => {
      const socket = new WebSocket(server.address.replace('http', 'ws'), { origin: from });
      // A refused connection ends in an error, so the promise is fulfilled either way.
      socket.on('open', () => done(true)).on('error', () => done(false));
    });
  expect(await opened(origin)).toBe(false);
  expect(await opened(server.address.slice(0, -1))).toBe(true);
});

test('only the publisher tells from elsewhere that something is paid', async () => {
  const pay = (headers: Record<string, string> = {}) =>
    order('api/pay', '{}', { connection: 'close', ...headers });
  const answers = async () => {
    const all = [pay(), pay({ authorization: 'x' }), pay({ authorization: server.world.secret })];
    return (await Promise.all(all)).map(({ status }) => status);
  };
  expect(await answers()).toEqual([200, 200, 200]);
  const { http } = server as unknown as { http: Server };
  // Each new socket claims to come from an address reserved for documentation, which stands for
  // any other machine.
  http.on('connection', socket => Object.defineProperty(socket, 'remoteAddress', { value: '192.0.2.99' }));
  // From the same machine anybody may tell of a payment, from elsewhere only who knows the secret.
  expect(await answers()).toEqual([403, 403, 200]);
});

/**
 * The first IPv4 address that other machines could use; where there is none, the test below is
 * skipped.
 */
const outside = Object.values(networkInterfaces())
  .flatMap(addresses => addresses ?? [])
  .find(({ family, internal }) => family === 'IPv4' && !internal)?.address;

test.skipIf(!outside)('whoever started the server may also come by the address that others use', async () => {
  await server.close();
  // The server has to listen on all interfaces, or the outer address would not reach it.
  await start({ host: '0.0.0.0' });
  const { port } = new URL(server.address);
  const request = { method: 'POST', headers: { authorization: server.world.secret } };
  expect((await fetch(`http://${outside}:${port}/test/hello`, request)).status).toBe(200);
});

test('who asks without end, or never reads the answers, is sent away, and the others play on', async () => {
  const good = new GameClient(server);
  await good.enter('veteran', OLD);
  const greedy = new GameClient(server);
  // Only the connection matters here, so it makes no difference whether entering succeeds.
  await greedy.enter('tester', OLD).catch(() => {});
  // All are sent without waiting for a single answer.
  const hasty = Array.from({ length: 5000 }, () => greedy.send(CS_HEART_BEAT, {}));
  await Promise.all(hasty);
  await greedy.closed();

  const deaf = new GameClient(server);
  await deaf.login('tester', OLD);
  // From here on what the server sends piles up on its side.
  deaf.stopReading();
  const [end] = [...server.world.clients].filter(({ login }) => login?.account === 'tester');
  // That makes 300 times 64 KiB, almost 19 MiB, for a client that takes none of it.
  for (let i = 0; i < 300; i++) end?.sendBytes(new Uint8Array(2 ** 16));
  // Only the well-behaved client is left, and it still gets its answer.
  await vi.waitFor(() => expect(server.world.clients.size).toBe(1));
  await good.send(CS_HEART_BEAT, {});
  await good.next(SC_SERVER_TIME);
});

test('a phone that is gone without a word leaves the game soon, and who only says nothing stays', async () => {
  await server.close();
  // Intervals are faked before the server starts, so that those it sets on starting obey the test.
  // Timeouts stay real, as `wait` needs them.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  try {
    await start();
    const [there, gone] = [new GameClient(server), new GameClient(server)];
    await there.enter('veteran', OLD);
    await gone.enter('tester', OLD).catch(() => {});
    gone.stopReading();
    // Seventy seconds pass for the server's intervals. The real pause in each round gives messages
    // time to travel, so that a client that still reads can show it is there.
    for (let i = 0; i < 7; i++) {
      vi.advanceTimersByTime(10_000);
      await wait(200);
    }
    expect([...server.world.clients].map(({ login }) => login?.account)).toEqual(['veteran']);
  } finally {
    vi.useRealTimers();
  }
});

// ---- what tests can do to it

test('a level beyond the highest is the highest', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  expect((await flip('progress?level=99999999999&stage=99999999999')).status).toBe(200);
  const { player, campaign } = client.state;
  // The request is accepted, but the huge numbers are brought down to the limits of the game.
  expect(Math.max(player.level, campaign.stage)).toBeLessThan(10_000);
});

test('the clock moves on to a weekday, an hour and a day of the newest server', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  const before = Date.now();
  expect((await flip('clock?weekday=7&time=20:30&day=3')).status).toBe(200);
  const now = (await client.next(SC_SERVER_TIME)).time * 1000;
  expect([weekdayOf(now), clockTime(now).slice(0, 5)]).toEqual([7, '20:30']);
  // The server tells whole seconds, so up to one second may be missing.
  expect(now).toBeGreaterThan(before - 1000);
  expect(now).toBeLessThan(before + 8 * DAY);
  // The veteran's server opened sixteen weeks before the newest one.
  const { openTime } = await client.next(SC_SERVER_OPEN_TIME);
  // Day 3 begins two days after the opening of the newest server, so for the older one 112 + 2 =
  // 114 full days have passed.
  expect(Math.floor((now - openTime * 1000) / DAY)).toBe(16 * 7 + 2);
});

test('a connection can end in the middle of a frame, or bring nonsense', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  // Nonsense on the connection may lead to errors on the console, which would only clutter the
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // After the garbled bytes the same connection must still answer a heartbeat.
  await flip('garble?account=veteran');
  await client.send(CS_HEART_BEAT, {});
  await client.next(SC_SERVER_TIME);
  // A cut for an account that is not connected must leave the others alone.
  await flip('cut?account=somebody');
  await client.send(CS_HEART_BEAT, {});
  await client.next(SC_SERVER_TIME);
  await flip('cut?account=veteran');
  await client.closed();
});

test('the game server can be away for a while, and open slowly', async () => {
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  await flip('leave');
  await client.closed();
  // While the server is away, new connections end as well, but files are still given out.
  await new GameClient(server).closed();
  expect((await get('index.html')).status).toBe(200);

  await flip('comeBack');
  await flip('opening?delay=50');
  const start = performance.now();
  await new GameClient(server).enter('veteran', OLD);
  // Timers may fire slightly early, hence 45 and not 50.
  expect(performance.now() - start).toBeGreaterThan(45);
});

test('a file can be late, and missing for some times', async () => {
  // The delay holds for the failing answer too, and after one failure the file is there again.
  await flip('file?path=index.html&delay=50&failures=1');
  const start = performance.now();
  expect((await get('index.html')).status).toBe(503);
  expect(performance.now() - start).toBeGreaterThan(45);
  expect((await get('index.html')).status).toBe(200);
});
