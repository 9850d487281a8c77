/*
 * Drives the game's socket service with fake web sockets and fake mini-game hosts, and checks what
 * it opens, sends, dispatches and reports. Before each test the service is closed and initialised
 * again and given the login schema, and only then are the timers and WebSocket replaced.
 * Connection events and dispatched records gather in two shared arrays, `told` and `times`. The
 * tests mostly compare these whole, so an event too many fails just as a missing one does.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { GameSocket } from '#core/GameSocket';
import { hostPage } from '#core/HostPage';
import { ServerConst } from '#data/const/ServerConst';
import { messages } from '#data/messages';
import { schemaOf } from '#data/messages/schemaOf';
import { assets, clock } from '#engine';
import { files, jsonBytes, serveFiles } from '#tests/bench/files';
import { host, provideServices } from '#tests/bench/services';
import { FakeHost, FakeWebSocket } from '#tests/bench/sockets';

const { CS_HEART_BEAT, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;
const URL = 'ws://game.test/';
/** The server's time: second 5. */
const TIME_REPLY = new Uint8Array([0, 0, 0, 4, 0x27, 0x11, 0, 0, 0, 5]);

let told: string[];
let times: unknown[];
/**
 * One shared function, because handlers are told apart by identity: the test on adding and
 * removing has to name the very function that was registered before each test.
 */
const heard = (record: unknown) => times.push(record);

/** The login road's schema, loaded as the client does it. */
function loadSchema(content: Uint8Array): Promise<string> {
  serveFiles();
  // The asset's type has to suit the way the schema will be read: raw bytes while the settings ask
  // for decryption, parsed JSON otherwise.
  assets.add({ name: 'schema', type: GameGlobal.settings.isDecrypt ? 'bytes' : 'json', url: 'schema' });
  files.set('schema', content);
  // Both outcomes resolve, with 'loaded' or with the error's message, so a failed load does not
  // reject here.
  return new Promise(end =>
    GameGlobal.socket.loadProto(
      'schema',
      () => end('loaded'),
      null,
      error => end(error.message),
    ),
  );
}

beforeEach(async () => {
  provideServices({ socket: GameSocket });
  const { socket, messager } = GameGlobal;
  socket.close();
  socket.init();
  // Loaded while the timers are still real. Nothing here would advance fake ones, so a load that
  // waits on a timer would never end.
  await loadSchema(jsonBytes(schemaOf(messages.login ?? {})));

  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', FakeWebSocket);
  FakeWebSocket.made = [];
  told = [];
  times = [];
  for (const event of [MessageConst.SOCKET_OPEN, MessageConst.SOCKET_CLOSE, MessageConst.SOCKET_ERROR])
    messager.addListener(event, () => told.push(event), null);
  socket.addListener(SC_SERVER_TIME, heard, null);
});

afterEach(() => {
  clock.reset();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Opens at once and returns the socket of this very call, so that a test can go on speaking for an
 * older connection after a newer one is made.
 */
function connect(): FakeWebSocket {
  GameGlobal.socket.connect(URL);
  FakeWebSocket.last.open();
  return FakeWebSocket.last;
}

test('a connection opens, sends, delivers and closes', () => {
  const { socket } = GameGlobal;
  // No address has been given yet in this test, so there is nothing to reconnect to and no socket
  // may be made.
  socket.reconnect();
  expect(FakeWebSocket.made).toEqual([]);

  socket.connect(URL);
  expect(socket.isConnected()).toBe(false);
  FakeWebSocket.last.open();
  expect(socket.isConnected()).toBe(true);
  socket.send(CS_HEART_BEAT, {});
  // Five bytes come before the id in a request, one more than in TIME_REPLY. The id is big-endian,
  // 0x2710 = 10000, and an empty record adds nothing after it.
  expect([...(FakeWebSocket.last.sent[0] ?? [])].slice(5)).toEqual([0x27, 0x10]);
  FakeWebSocket.last.receive(TIME_REPLY, 3);
  expect(times).toEqual([{ time: 5 }]);

  FakeWebSocket.last.end();
  expect(socket.isConnected()).toBe(false);
  expect(told).toEqual([MessageConst.SOCKET_OPEN, MessageConst.SOCKET_CLOSE]);
  socket.reconnect();
  expect(FakeWebSocket.last.url).toBe(URL);
});

// The bad address gets one fake millisecond before its error is looked for. In the last case the
// first four bytes are the length, big-endian 0xFF000000, about 4.3 thousand million when read
// unsigned, and must be refused instead of waited for.
test.each([
  ['fails while opening', URL, () => FakeWebSocket.last.end({ failed: true })],
  ['has an address that is none', 'nowhere', () => vi.advanceTimersByTime(1)],
  ['sends an absurd length', URL, () => FakeWebSocket.last.receive(new Uint8Array([255, 0, 0, 0, 0, 0]))],
])('a connection that %s ends with one error event', (_, url, fail) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  GameGlobal.socket.connect(url);
  fail();
  expect(told).toEqual([MessageConst.SOCKET_ERROR]);
  expect(GameGlobal.socket.isConnected()).toBe(false);
});

test('a request leaves a connection alone that is still opening', () => {
  GameGlobal.socket.connect(URL);
  // The request is dropped, not queued: nothing goes out when the connection opens afterwards.
  GameGlobal.socket.send(CS_HEART_BEAT, {});
  FakeWebSocket.last.open();
  expect(GameGlobal.socket.isConnected()).toBe(true);
  expect(FakeWebSocket.last.sent).toEqual([]);
});

test('the old connection is silent once there is a new one, and leaves no half frame behind', () => {
  const old = connect();
  // Seven of ten bytes: the length, the id and one byte of the time. If they stayed in the buffer,
  // the next connection's first bytes would be read as the rest of this frame.
  old.receive(TIME_REPLY.slice(0, 7));
  const next = connect();
  old.receive(TIME_REPLY);
  old.end({ failed: true });
  next.receive(TIME_REPLY);
  expect(times).toEqual([{ time: 5 }]);
  // Two openings and nothing else: being replaced is not told as a close, and the old socket's
  // late failure is not told as an error.
  expect(told).toEqual([MessageConst.SOCKET_OPEN, MessageConst.SOCKET_OPEN]);
});

test('after a handler has closed the connection no further reply is dispatched', () => {
  GameGlobal.socket.addListener(SC_SERVER_TIME, () => GameGlobal.socket.close(), null);
  // Both replies come in one piece, so the second is already in hand when a handler of the first
  // closes the connection. It must be discarded then.
  connect().receive(new Uint8Array([...TIME_REPLY, ...TIME_REPLY]));
  expect(times).toHaveLength(1);
});

test('reply handlers come and go by function and receiver', () => {
  const { socket } = GameGlobal;
  const other = {};
  // This pair of function and receiver is registered already and counts once; the same function
  // with another receiver counts separately. So one dispatch is heard twice, not three times.
  socket.addListener(SC_SERVER_TIME, heard, null);
  socket.addListener(SC_SERVER_TIME, heard, other);
  socket.dispatchMessage(SC_SERVER_TIME, 1);
  expect(times).toEqual([1, 1]);
  socket.removeListener(SC_SERVER_TIME, heard, null);
  socket.dispatchMessage(SC_SERVER_TIME, 2);
  expect(times).toEqual([1, 1, 2]);
  socket.clear();
  socket.dispatchMessage(SC_SERVER_TIME, 3);
  expect(times).toEqual([1, 1, 2]);
});

// Ms of silence before a request on each system, and how many connections there are after it.
test.each([
  ['iPhone', 11_999, 1],
  ['iPhone', 12_000, 2],
  ['Android', 60_000, 1],
])('on %s a request after %i ms of silence makes %i connection(s)', (userAgent, silence, connections) => {
  vi.stubGlobal('navigator', { userAgent });
  const first = connect();
  // The reply comes a second after the opening, so the silence is measured from the last thing
  // received. Counted from the opening, the first case would already be at 12,999 ms.
  vi.advanceTimersByTime(1000);
  first.receive(TIME_REPLY);
  vi.advanceTimersByTime(silence);
  GameGlobal.socket.send(CS_HEART_BEAT, {});
  // Even where the silence leads to a new connection, the request has gone out on the old one. The
  // new socket is never opened here, so only the close is added to `told`.
  expect(first.sent).toHaveLength(1);
  expect(FakeWebSocket.made).toHaveLength(connections);
  expect(told.slice(1)).toEqual(connections > 1 ? [MessageConst.SOCKET_CLOSE] : []);
});

test.each(['_mini_host_', '_mini_host_b_'] as const)('a mini game talks through %s', name => {
  const page = new FakeHost();
  hostPage[name] = page;
  Object.assign(host, name === '_mini_host_' ? { miniGame: true } : { groupB: true });
  const { socket } = GameGlobal;
  socket.connect(URL);
  const [first] = page.sockets;
  first?.open();
  socket.send(CS_HEART_BEAT, {});
  first?.receive(TIME_REPLY);
  // The sockets come from the host page, so not a single WebSocket may have been made.
  expect([first?.sent.length, times, FakeWebSocket.made]).toEqual([1, [{ time: 5 }], []]);

  socket.reconnect();
  expect([first?.closed, socket.isConnected()]).toEqual([true, false]);
  // The first socket has been given up. Its late opening must not make the service look connected,
  // and its end must not be told as a close.
  first?.open();
  first?.end();
  expect(socket.isConnected()).toBe(false);
  page.sockets[1]?.open();
  page.sockets[1]?.fail();
  expect(told).toEqual([MessageConst.SOCKET_OPEN, MessageConst.SOCKET_OPEN, MessageConst.SOCKET_ERROR]);
  // `hostPage` is an imported object and no stubbed global, so `unstubAllGlobals` does not take
  // this host away again.
  delete hostPage[name];
});
