/*
 * Checks how the login model turns the answers it is given into what the player sees before
 * connecting: the preselected server, the grouped list, notices and random names. `start` runs a
 * game with `connected: false` and returns its model; the tests hand answers to that model
 * directly and read its fields back. State stays in the model between two answers, so a missing
 * answer leaves the earlier one in force.
 */
import { expect, test } from 'vitest';
import { login } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { GameSettings } from '#core/HostPage';
import { ResConst } from '#data/const/ResConst';
import { ServerConst } from '#data/const/ServerConst';
import { assets } from '#engine';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import type { LoginModel } from '#game/model/LoginModel';
import { files, jsonBytes } from '#tests/bench/files';
import { type GameOptions, startGame } from '#tests/bench/game';
import { names } from '../../data/names.ts';
import type { ServerListAnswer, ServerRecord } from '../../sdk/services.ts';

const { NEW, CROWD, CLOSE } = ServerConst.SERVER_STATE;

function start(options: GameOptions = {}): LoginModel {
  startGame({ ...options, road: { LoginCtrl }, connected: false });
  return login();
}

/**
 * Leaves out name and number, so the model has to derive them; `more` is spread last and can
 * override any field.
 */
const server = (id: number, more: Partial<ServerRecord> = {}): ServerRecord => ({
  id,
  state: CROWD,
  host: 'game.test',
  port: 80,
  ...more,
});

const DEBUG: GameSettings = { debug: true };
/**
 * One server per case: 1 is closed, 2 is open but has `newRoles` 0, 3 is open and 4 is new.
 * Without 4 the choice is 3, because 2 is passed over, and with just 1 and 2 left it falls back to
 * 1.
 */
const list = [server(1, { state: CLOSE }), server(2, { newRoles: 0 }), server(3), server(4, { state: NEW })];

test.each<
  [string, GameOptions, Omit<ServerListAnswer, 'servers'> & { servers?: ServerRecord[] }, number, boolean]
>([
  ['the server played last', {}, { recent: [{ 3: '甲' }, { 2: '乙' }] }, 3, false],
  ['a new server', {}, {}, 4, true],
  ['an open server when none is new', {}, { servers: list.slice(0, 3) }, 3, true],
  ['any server when none is open', {}, { servers: list.slice(0, 2) }, 1, true],
  ['no server of an empty list', {}, { servers: [] }, 0, true],
  ['a recommended server', { random: [0.99] }, { recommended: [1, 2, 3] }, 3, true],
  ['a new server when the recommended one does not exist', {}, { recommended: [77] }, 4, true],
  ['a new server when the one played last is gone', {}, { recent: [{ 9: '甲' }, { 3: '乙' }] }, 4, true],
  [
    'any server played on, for developers',
    { settings: DEBUG },
    { recent: [{ 9: '甲' }, { 3: '乙' }] },
    3,
    false,
  ],
  [
    'a new server when the one played last has no address',
    {},
    { servers: [server(3, { port: 0 }), ...list.slice(3)], recent: [{ 3: '甲' }] },
    4,
    true,
  ],
  [
    'the server that the host wants',
    { settings: { forcedServerId: 2 } },
    { recent: [{ 3: '甲' }] },
    2,
    false,
  ],
])('the account is offered %s', (_, options, answer, expected, isNewcomer) => {
  const model = start(options);
  // The first entry of `recent` decides: with server 9 gone, a player gets the new server 4 even
  // though 3 comes next, while debug mode goes on to 3. A row's own `servers` replaces `list`.
  model.parseServerList({ servers: list, ...answer });
  expect([model.defaultServer, model.noRecentServer]).toEqual([expected, isNewcomer]);
  expect(GameGlobal.settings.serverId ?? 0).toBe(expected);
});

test('a server has what the list leaves out', () => {
  const model = start({ settings: { secureSocket: true } });
  const altHost = 'other.test';
  model.parseServerList({
    servers: [server(501, { number: 7 }), server(8, { name: '青云', altHost, altPort: 81 })],
  });
  // Looked up by number, not id: 501 has number 7, and the missing name is built from that number.
  // Server 8 has no number and is found by its id.
  expect(model.findServer(7)).toMatchObject({
    id: 501,
    name: '九霄7服',
    displayName: '九霄7服',
    stateIcon: 'img_server_crowd_png',
    socketUrl: 'wss://game.test:80',
  });
  expect(model.findServer(8)).toMatchObject({ name: '青云', socketUrl: 'wss://other.test:81' });
  model.selectedServer = 7;
  expect(model.getServerId()).toBe(501);
  model.parseServerList(undefined);
  expect(model.servers).toHaveLength(2);
});

test.each([false, true])('the list has a heading for every twenty servers (debug: %s)', debug => {
  const model = start({ settings: { debug } });
  // Servers 44 and 45 are new and appear twice below, in their block of twenty and under 新服. In
  // `recent`, 99 is not in the list and drops out. The first heading says 41-60 though the list
  // ends at 45.
  const servers = Array.from({ length: 45 }, (_, i) => server(i + 1, { state: i < 43 ? CROWD : NEW }));
  const recent: ServerListAnswer['recent'] = [{ 30: '甲' }, { 99: '乙' }, { 2: '丙' }];
  model.parseServerList({ servers, recent, whitelistServers: [server(9001)] });
  const shown = model.serverGroups().map(group => [group.label, group.servers.map(({ number }) => number)]);
  const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
  expect(shown).toEqual([
    ['41-60服', range(41, 45)],
    ['21-40服', range(21, 40)],
    ['1-20服', range(1, 20)],
    ...(debug ? [['测试服', [9001]]] : []),
    ['新服', [44, 45]],
    ['最近登录', [30, 2]],
  ]);
  expect(model.findServer(30)?.recentValue).toBe('甲');
});

test('notices come as a list, or as one with more about it', () => {
  const model = start();
  const notice = { title: '公告', notice: '<b>欢迎</b>' };
  model.setNotices({ ...notice, version: 3, whitelist: ['anna'] });
  expect([model.noticeVersion, model.whitelistUsers, model.notices.length]).toEqual([3, ['anna'], 1]);
  expect(model.notices[0]).toMatchObject({ notice: [{ text: '欢迎' }], closeNotice: [] });
  model.setNotices([notice, notice]);
  // A plain list carries no version, so that goes back to 0, but the whitelist from before stays.
  expect([model.noticeVersion, model.whitelistUsers, model.notices.length]).toEqual([0, ['anna'], 2]);
  model.setNotices(undefined);
  expect(model.notices).toHaveLength(2);
});

test('random names fit the sex, once their parts have come', async () => {
  const model = start({ random: [0, 0.999] });
  expect(model.randomName(1)).toBeUndefined();
  assets.add({ name: ResConst.NAMES, type: 'json', url: 'names' });
  files.set('names?v=', jsonBytes(names));
  const calls: string[] = [];
  const load = () =>
    model.loadNames(
      () => calls.push('ready'),
      () => calls.push('loaded'),
    );
  load();
  await new Promise(setImmediate);
  expect(model.randomName(1)).toBe('青衫破晓');
  expect(names.female.split(',')).toContain(model.randomName(2)?.slice(0, 2));
  // The names are there now, so this calls the first callback at once; the check follows with no
  // await.
  load();
  expect(calls).toEqual(['loaded', 'ready']);
});
