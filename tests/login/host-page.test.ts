/*
 * Checks what the host scripts put on the page before the game starts: the settings, the calls to
 * the publisher's services, and the talk with an app around the page. The scripts leave their
 * results on the global object, so openPage() loads them anew in each test and points `settings`
 * and `sdk` at the fresh ones. Requests end in a stub that answers at once from `answers`. What
 * goes to the app is gathered in `heard`, and `say` carries messages back, but not before
 * connectApp() has handed its handler over. Hence the order: open, connect, then tell.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { GameSettings, SdkFunctions } from '#core/HostPage';
import type { AppBridge, BridgedPage } from '../../sdk/AppBridge.ts';
import type { Build } from '../../sdk/sdk_init.ts';

const build: Build = {
  name: '云渡九霄',
  version: '1.2.3',
  versionMapFile: 'res/map.json',
  gameScripts: ['version/{version}/subCode.js', 'version/{version}/entry.js'],
};

const page = globalThis as BridgedPage;
let settings: GameSettings;
let sdk: Required<SdkFunctions>;

/** Address to the answer of the publisher's services; what is not here fails. */
let answers: Record<string, unknown>;
let requests: [address: string, data: unknown][];
/** What the game says to the app. */
let heard: [command: string, payload: string][];
let say: (message: string) => void;

const app: AppBridge = {
  registerHandler: (_, handler) => {
    say = handler;
  },
  callHandler: (_, command, payload) => heard.push([command, payload]),
};
/**
 * The payload is a text within the JSON text. Strings, such as image data or an empty payload, go
 * as they are; anything else is encoded a second time, as the page decodes it twice.
 */
const tell = (command: string, payload: unknown) =>
  say(JSON.stringify({ command, payload: typeof payload === 'string' ? payload : JSON.stringify(payload) }));

/** Runs the host scripts as the page does. */
async function openPage(search = '', { app: withApp = true } = {}): Promise<void> {
  // The address has to be in place before the import, because the scripts are run by it.
  vi.stubGlobal('location', { search, protocol: 'http:' });
  // Without this the second import would hand back the module already loaded, and its code would
  // not run again for the new address.
  vi.resetModules();
  await import('../../sdk/sdk_init.ts');
  if (withApp) await import('../../sdk/sdk_br_qm_full.ts');
  settings = page._game_const_ as GameSettings;
  sdk = page._base_func_ as Required<SdkFunctions>;
}

beforeEach(() => {
  answers = {};
  requests = [];
  heard = [];
  vi.stubGlobal('BUILD', build);
  vi.stubGlobal('_http_', {
    request(address: string, data: unknown, done: (answer?: unknown) => void) {
      requests.push([address, data]);
      // Answers before request() returns. An address that is missing in `answers` gives undefined,
      // which is how a failed request looks to the scripts.
      done(answers[address]);
    },
  });
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

// ---- settings

test('the page opens on the production road', async () => {
  await openPage();
  expect(settings).toMatchObject({
    platform: 'br_qm',
    debug: false,
    restricted: false,
    appMode: true,
    showExtraEntries: true,
    secureSocket: false,
    versionScripts: ['version/1.2.3/subCode.js', 'version/1.2.3/entry.js'],
  });
});

test('the address of the page sets what developers and links need', async () => {
  await openPage(
    '?debug=1&platform=debug&server=12&game=3&vercode=7&channel=%E5%8D%97%E6%B5%B7&sign=a+b%2Fc',
  );
  expect(settings).toMatchObject({
    debug: true,
    platform: 'debug',
    forcedServerId: 12,
    launchGameId: 3,
    channelId: '南海',
    versionScripts: ['version/1.2.3/subCode.js?v=7', 'version/1.2.3/entry.js?v=7'],
  });
  // The plus sign stays a plus sign, while %2F is decoded. URLSearchParams would have made a space
  // of it.
  expect(sdk.getQuery('sign')).toBe('a+b/c');
  expect(sdk.getQuery('absent')).toBeUndefined();
});

// ---- services

test('a local server is listed at once and without a request', async () => {
  await openPage('?localServer=1');
  const done = vi.fn();
  sdk.getServerList('li', done);
  expect(done.mock.calls[0]?.[0]).toMatchObject({
    servers: [{ id: 9999, host: '127.0.0.1', port: 443, state: 1 }],
    recent: [{ 9999: '' }],
  });
  expect(requests).toEqual([]);
});

test('what players type is encoded in addresses', async () => {
  await openPage();
  sdk.getServerList('a&b=c 云', () => {});
  sdk.reportBattleError(1, 2, 3, 'x&y', '1.2.3');
  // A space becomes a plus sign and & becomes %26, so typed text cannot add parameters. The
  // numbers 1, 2, 3 are role, type and seed, in another order than in the address.
  expect(requests.map(([address]) => address)).toEqual([
    'api/servers?userId=a%26b%3Dc+%E4%BA%91',
    'api/battle-error?role=1&seed=3&type=2&version=1.2.3&text=x%26y',
  ]);
});

test('a request calls back with the answer, with or without data, and with nothing when it fails', async () => {
  await openPage();
  answers = { 'api/notices': [{ title: '公告', notice: '开服' }], text: '<html>' };
  const done = vi.fn();
  sdk.getNoticeConfig(done);
  sdk.getSensitive(done);
  // The data may be left out, and the callback is then the second argument. request() hands on the
  // text as it came, while loadJson() gives undefined for a text that is no JSON.
  sdk.request('text', done);
  sdk.request('text', { a: 1 }, done);
  sdk.loadJson('text', done);
  expect(done.mock.calls).toEqual([
    [answers['api/notices']],
    [undefined],
    ['<html>'],
    ['<html>'],
    [undefined],
  ]);
  expect(requests.slice(2)).toEqual([
    ['text', undefined],
    ['text', { a: 1 }],
    ['text', undefined],
  ]);
});

// ---- the app

test('an app that connects is asked for its package and pictures; before, commands are lost', async () => {
  await openPage();
  // Sent before there is an app, so it must be missing from `heard`: it is neither kept nor sent
  // later.
  page._app_command_?.send('login');
  page.connectApp?.(app);
  page.loginScreenReady?.();
  expect(heard).toEqual([
    ['getPackageInfo', ''],
    ['getBackground', ''],
    ['getLogo', ''],
    ['loginScreenReady', ''],
  ]);
  tell('background', 'data:image/png;base64,AAAA');
  tell('logo', '');
  expect([settings.backgroundUrl, settings.logoUrl]).toEqual(['data:image/png;base64,AAAA', undefined]);
});

test('the login waits for the app, and the latest caller gets the answer', async () => {
  await openPage();
  page.connectApp?.(app);
  const [first, second] = [vi.fn(), vi.fn()];
  sdk.login(first);
  sdk.login(second);
  // The first three entries are the questions that connectApp() asks, so the logins start after
  // them.
  expect(heard.slice(3)).toEqual([
    ['login', ''],
    ['login', ''],
  ]);
  tell('loginResult', { userId: 'li', token: 'abc', time: '1700000000.9' });
  expect(first).not.toHaveBeenCalled();
  // The app sends the time as a text with a fraction, and the caller gets whole seconds as a
  // number.
  expect(second).toHaveBeenCalledExactlyOnceWith({ userId: 'li', token: 'abc', time: 1_700_000_000 });
  expect(settings).toMatchObject({ userId: 'li', token: 'abc', sign: 'abc' });

  // After a restart the account is known.
  sdk.login(first);
  expect(first).toHaveBeenCalledWith({ userId: 'li', token: 'abc', time: '1700000000.9' });
  // Three questions and two logins make five: the third login was answered from what is known,
  // without asking the app.
  expect(heard).toHaveLength(5);

  tell('loginResult', { userId: 'wang' });
  expect(first).toHaveBeenLastCalledWith({ userId: 'wang', token: '', time: 0 });
});

// Each row breaks one stage of reading a message. The command "constructor" is there because every
// plain object inherits a member of that name, so a careless lookup would find a function to call.
test.each([
  ['no JSON', '{"command":'],
  ['no record', 'null'],
  ['no payload', '{"command":"loginResult"}'],
  ['a payload without JSON', '{"command":"loginResult","payload":"{"}'],
  ['a payload that is no record', '{"command":"loginResult","payload":"null"}'],
  ['an unknown command', '{"command":"constructor","payload":"{}"}'],
])('a message with %s does nothing', async (_, message) => {
  await openPage();
  page.connectApp?.(app);
  const done = vi.fn();
  sdk.login(done);
  // A copy, since the scripts change the settings object in place and a mere reference would be
  // equal to itself.
  const before = { ...settings };
  say(message);
  expect(done).not.toHaveBeenCalled();
  expect(settings).toEqual(before);
});

// The list may be a text with commas or an array. Names are compared whole: app7 is not found in
// "a,app77,b".
test.each([
  { list: 'a,app7,b', info: { packageKey: 'app7' }, restricted: true },
  { list: 'a,app77,b', info: { packageKey: 'app7' }, restricted: false },
  { list: '', info: {}, restricted: false },
  { list: ['a', 'app7'], info: { packageKey: 'app7' }, restricted: true },
  { list: undefined, info: { packageKey: 'app7' }, restricted: false },
])('an app under review runs restricted: $info in $list', async ({ list, info, restricted }) => {
  await openPage();
  page.connectApp?.(app);
  const held = vi.fn();
  vi.stubGlobal('_http_', {
    request(_: string, __: unknown, done: (answer?: unknown) => void) {
      // Notes the hold at the moment of the request. The login has to be held while the answer is
      // open and let go afterwards, also when the request fails, as in the last row.
      held(settings.holdLogin);
      done(list === undefined ? undefined : { list });
    },
  });
  tell('packageInfo', { channelId: 5, ...info });
  expect(held).toHaveBeenCalledExactlyOnceWith(true);
  expect(settings).toMatchObject({ channelId: '5', holdLogin: false, restricted });
});

test('an order takes from its product what it does not say itself', async () => {
  await openPage();
  page.connectApp?.(app);
  heard = [];
  const order = { roleId: 88, itemId: 2002, itemCfg: { price: 6, name: '月卡' }, params: 'order-1' };
  const closed = vi.fn();
  sdk.pay(order, () => {});
  // Money, name and description given with the order win over those of the product. In the first
  // order they come from itemCfg, and the description falls back to the name.
  sdk.pay({ ...order, money: 30, name: '礼包', desc: '限时' }, closed);
  expect(closed).not.toHaveBeenCalled();
  // The callback of an order waits for this message; sending the order alone does not call it.
  tell('payClosed', '');
  expect(closed).toHaveBeenCalledOnce();
  const record = { uid: '88', role_id: '88', item_id: '2002', params: 'order-1', order_id: 'order-1' };
  expect(heard.map(([command, payload]) => [command, JSON.parse(payload)])).toEqual([
    ['pay', { ...record, money: 6, name: '月卡', desc: '月卡' }],
    ['pay', { ...record, money: 30, name: '礼包', desc: '限时' }],
  ]);
});

test('the app hears of roles in texts and whole seconds', async () => {
  await openPage();
  page.connectApp?.(app);
  heard = [];
  const role = { roleId: 7, roleName: '云中君', level: 3, serverId: 2, serverName: '九霄二服' };
  sdk.createRoleComplete(role);
  // This time is in milliseconds and the one in the next call already in seconds. Both have to
  // arrive as the text 1700000000.
  sdk.loginComplete({ ...role, createTime: 1_700_000_000_999, guildId: 4, guildName: '听雨', vipLevel: 1 });
  sdk.playerLevelUp({ ...role, createTime: 1_700_000_000 });
  const reports = heard.map(([, payload]) => JSON.parse(payload));
  expect(reports[0]).toEqual({
    type: 1,
    server_id: '2',
    server_name: '九霄二服',
    role_name: '云中君',
    role_id: '7',
    level: '3',
    balance: '0',
    vip: '0',
    party: '',
    party_id: '0',
    create_time: '0',
  });
  expect(reports[1]).toMatchObject({
    type: 2,
    party: '听雨',
    party_id: '4',
    vip: '1',
    create_time: '1700000000',
  });
  expect(reports[2]).toMatchObject({ type: 3, create_time: '1700000000' });
});

test('without an app the login answers no account', async () => {
  await openPage('', { app: false });
  const done = vi.fn();
  sdk.login(done);
  expect(done).toHaveBeenCalledWith({ userId: '' });
  // Messages to the page have an entry of their own that works without an app, and it sets
  // hostReady.
  page._game_command_?.receive('hostReady', '');
  expect(settings.hostReady).toBe(true);
});
