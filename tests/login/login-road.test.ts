/*
 * Walks the road from the first loads to the loading scene, and back onto it after lost
 * connections, expired logins and restarts. The login controller and scene and the question window
 * are real, while the publisher, the sockets and four other windows are replaced. A test calls
 * startLogin(), which holds the login, then reachLogin(), which lets it go, then sdkLogin(), which
 * gets account and servers. From there on it plays the server on FakeWebSocket.last, mostly
 * through letIn(). enterMainScreen() goes further, for what happens during play. Time is moved by
 * game.wait().
 */
import { expect, test, vi } from 'vitest';
import { BaseScene } from '#core/base/BaseScene';
import { BaseView } from '#core/base/BaseView';
import { LocalDataConst } from '#core/const/LocalDataConst';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import type { ViewId } from '#core/const/ViewConst';
import { game as gameModel, loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { WindowClasses } from '#core/GameViewer';
import { type GameSettings, hostPage, type SdkFunctions } from '#core/HostPage';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import { assets, clock, FrameClip } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { LoginScene } from '#game/scene/LoginScene';
import { AlertUI } from '#game/view/alert/AlertUI';
import { jsonBytes } from '#tests/bench/files';
import { type GameOptions, startGame } from '#tests/bench/game';
import { leftSince, living } from '#tests/bench/leftovers';
import { FakeWebSocket } from '#tests/bench/sockets';
import type { ServerListAnswer, VersionAnswer } from '../../sdk/services.ts';

const { CS_LOGIN, SC_LOGIN, CS_QUERY_ROLE_LIST, SC_ROLE_LIST } = ServerConst.MESSAGE_ID;
const { CS_CREATE_ROLE, SC_CREATE_ROLE, CS_SELECT_ROLE, CS_HEART_BEAT, SC_SYS_KICK } = ServerConst.MESSAGE_ID;
const { NEW, CROWD, CLOSE } = ServerConst.SERVER_STATE;
const { LOGIN, LOADING, MAIN } = SceneConst.SCENE_ID;
const { SUCC, FORBID, LOGIN_TIMEOUT, SERVER_NUM_LIMIT } = LoginConst.LOGIN_RESULT;

/** The windows have tests of their own; here it counts which one the player sees, and with what. */
class StandIn extends BaseView {
  override hasMask = false;
  args: unknown[] = [];
  override onOpen(...args: unknown[]): void {
    this.args = args;
  }
}
const ids = ['LOGIN_UI', 'SELECT_SERVER_UI', 'CREATE_DIALOG_UI', 'CREATE_ROLE_6_UI'] as const;
const standIns: WindowClasses = Object.fromEntries(ids.map(id => [id, class extends StandIn {}]));

class Scene extends LoginScene {
  override init(): void {
    super.init();
    GameGlobal.viewer.registerAll(standIns);
  }
}

/** What the publisher keeps for the login road, as the page is given it. */
const FILES: Record<string, unknown> = {
  'start-config.json': {
    resources: ['schema_start', 'texts_start', 'words'].map(name => ({ name, type: 'json', url: name })),
  },
  'start-theme.json': {},
  schema_start: { send: {}, receive: {} },
  texts_start: { GAME_NAME: '云渡九霄' },
  words: { words: ['魔头'] },
};

const server = { host: 'game.test', state: NEW, newRoles: 1 };
/**
 * One server for each case: 1 is crowded but takes new roles, 2 is crowded and takes none, 3 is
 * closed, and 4 is new and takes everybody.
 */
const servers = [
  { ...server, id: 1, port: 8001, state: CROWD },
  { ...server, id: 2, port: 8002, state: CROWD, newRoles: 0 },
  { ...server, id: 3, port: 8003, state: CLOSE },
  { ...server, id: 4, port: 8004 },
];
/**
 * Without a recent server the recommended one is taken, so this account connects to 4 without
 * being asked. The veteran has a role on 1 and is shown the window to choose.
 */
const newcomer: ServerListAnswer = { servers, recent: [], recommended: [4] };
const veteran: ServerListAnswer = { servers, recent: [{ 1: '云中君' }] };

interface Publisher extends GameOptions {
  list?: ServerListAnswer | undefined;
  settings?: GameSettings;
  sdk?: SdkFunctions;
}

/**
 * What a test gives in settings and sdk goes over the defaults. A list of undefined falls back to
 * the newcomer's, so a test of a failing list has to bring its own getServerList.
 */
function startLogin({ list = newcomer, settings, sdk, ...options }: Publisher = {}) {
  const game = startGame({
    ...options,
    settings: { platform: 'br', holdLogin: true, ...settings },
    sdk: {
      login: done => done({ userId: 'anna', token: 'secret', time: 1700 }),
      getServerList: (_, done) => done(list),
      ...sdk,
    },
    road: { LoginScene: Scene, LoginCtrl, GameCtrl, AlertUI },
    connected: false,
  });
  const { fetch } = assets;
  assets.fetch = async address => {
    // Cuts off the query before the lookup, since addresses may carry a version. Files not named
    // in FILES go on to the bench's own fetch.
    const file = FILES[address.replace(/\?.*/, '')];
    return file ? jsonBytes(file) : fetch(address);
  };
  return game;
}

type Game = ReturnType<typeof startLogin>;

/**
 * Without a scene this is NaN, which equals no scene id, so a check cannot pass by accident.
 */
const sceneId = () => Number(GameGlobal.director.currentScene?.sceneId);
/**
 * Undefined means that the window is not open, and an empty array that it was opened without
 * arguments. Many expectations depend on this difference.
 */
const argsOf = (id: ViewId) => (GameGlobal.viewer.getView(id) as StandIn | undefined)?.args;
const alertText = () => GameGlobal.viewer.getView('ALERT_UI')?.contentLab.text;

function answer(game: Game, button: 'confirmBtn' | 'cancelBtn'): void {
  const alert = GameGlobal.viewer.getView('ALERT_UI');
  if (!alert) throw new Error('Nothing is asked');
  // Lets the frames run before the tap, so that the question is laid out and its button can be
  // hit.
  game.frames();
  game.tap(alert[button]);
}

/** Through the loads of the first scene to its window. */
async function reachLogin(game: Game): Promise<void> {
  // startLogin() has set the hold, and the scene looks at it again as time passes, hence the wait
  // before the loads are awaited.
  GameGlobal.settings.holdLogin = false;
  game.wait(100);
  await game.loaded();
  expect(argsOf('LOGIN_UI')).toEqual([]);
}

/** The game server lets the player in, and tells the roles. */
function letIn(game: Game, ...roleIds: number[]): void {
  // Works on the newest socket. After a loss the caller therefore has to have let the game make
  // its next try first. Without role ids the account counts as new.
  FakeWebSocket.last.open();
  game.reply(SC_LOGIN, { code: SUCC, userId: 900 });
  tellRoles(game, ...roleIds);
}

function tellRoles(game: Game, ...roleIds: number[]): void {
  game.reply(SC_ROLE_LIST, { roles: roleIds.map(roleId => ({ roleId, name: '云中君', level: 1, sex: 1 })) });
}

/** What the game package does once all data of the role have come. */
function enterMainScreen(game: Game): void {
  letIn(game, 900);
  // A bare scene takes the place of the main screen, and the flags below are set by hand, because
  // the game package that would do both is not part of this test.
  GameGlobal.director.register(MAIN, BaseScene);
  GameGlobal.director.run(MAIN);
  Object.assign(gameModel(), {
    inGame: true,
    reconnectOnLoss: true,
  });
}

// ---- the way in

test('a new account goes to the recommended server, makes a role and enters', async () => {
  const created: unknown[] = [];
  // Silences the log and keeps its calls, which are searched at the end for the login token.
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const game = startLogin({ sdk: { createRoleComplete: role => created.push(role) } });
  await reachLogin(game);
  expect(GameGlobal.language.getText('GAME_NAME')).toBe('云渡九霄');

  loginCtrl().sdkLogin();
  // The account has no recent server, so the recommended one, 4 at port 8004, is taken without a
  // window.
  expect(FakeWebSocket.last.url).toBe('ws://game.test:8004');
  expect(LocalDataUtil.getGlobalValue(LocalDataConst.GLOBAL.LAST_USER)).toBe('anna');
  FakeWebSocket.last.open();
  expect(game.sent(CS_LOGIN)).toEqual([
    {
      userId: 'anna',
      serverId: 4,
      timestamp: 1700,
      sign: '',
      pfId: '5',
      channelId: '',
      logServerId: 1,
      clientIp: '',
      platform: 1,
    },
  ]);
  // Success brings two requests at once: the list of roles and the first heart beat.
  game.reply(SC_LOGIN, { code: SUCC, userId: 900 });
  expect([game.sent(CS_QUERY_ROLE_LIST), game.sent(CS_HEART_BEAT)]).toEqual([[{}], [{}]]);

  tellRoles(game);
  // The prologue gets one argument, the function that ends it, and calling that opens the window
  // for the role. The empty list of roles is what led here.
  const [endPrologue] = argsOf('CREATE_DIALOG_UI') as [() => void];
  endPrologue();
  expect(argsOf('CREATE_ROLE_6_UI')).toEqual([]);
  const heard: unknown[] = [];
  GameGlobal.messager.addListener(
    MessageConst.CREATE_ROLE_RESULT,
    (...values) => heard.push(...values),
    null,
  );
  loginCtrl().createRole('云中君', 1, 3, 2);
  expect(game.sent(CS_CREATE_ROLE)).toEqual([{ name: '云中君', sex: 1, camp: 3, zhenying: 2 }]);
  game.reply(SC_CREATE_ROLE, { code: LoginConst.CREATE_RESULT.ERR_EXSITNAME });
  game.reply(SC_CREATE_ROLE, { code: LoginConst.CREATE_RESULT.SUCCESS });
  // Each result is sent as two values, success and code, and the listener puts them in one row:
  // the refused name gives false and 12, the second try true and 0.
  expect(heard).toEqual([false, 12, true, 0]);
  expect(game.tips()).toEqual(['这个名字已有人使用']);
  // Reported once, after the successful try. The refused name has told the host nothing.
  expect(created).toEqual([
    { roleId: 900, roleName: '云中君', level: 1, serverId: 4, serverName: '九霄4服' },
  ]);

  // A list that now holds the role moves the game to the loading scene; success in creating it had
  // not done so by itself.
  tellRoles(game, 900);
  expect(sceneId()).toBe(LOADING);
  loginCtrl().enterGame();
  expect(game.sent(CS_SELECT_ROLE)).toEqual([{ roleId: 900 }]);
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret');
});

test('a returning account chooses, while the list behind the window is kept fresh', async () => {
  const lists: ((answer?: ServerListAnswer) => void)[] = [];
  // Keeps the callbacks instead of answering, so the test decides when a list arrives and what is
  // in it.
  const game = startLogin({ sdk: { getServerList: (_, done) => void lists.push(done) } });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  lists.pop()?.(veteran);
  expect([argsOf('SELECT_SERVER_UI'), loginCtrl().model.defaultServer]).toEqual([[], 1]);

  // A refresh changes the list alone, and raises no window above the one that is open. One that fails is told.
  const heard = vi.fn();
  GameGlobal.messager.addListener(MessageConst.GET_SERVER_LIST, heard, null);
  const above = GameGlobal.viewer.open('CREATE_ROLE_6_UI');
  // The first round brings a list of one server, the second a failure. The message is heard once,
  // and the list of the first round stays when the second fails.
  for (const list of [{ ...veteran, servers: servers.slice(0, 1) }, undefined]) {
    loginCtrl().fetchServerList();
    lists.pop()?.(list);
  }
  expect([heard.mock.calls.length, loginCtrl().model.servers.length]).toEqual([1, 1]);
  expect(above?.parent?.children.at(-1)).toBe(above);
  expect(alertText()).toMatch('服务器列表获取失败');
  GameGlobal.viewer.close('ALERT_UI', true);

  // A list that is on its way when the player starts comes too late to lead elsewhere.
  loginCtrl().fetchServerList();
  expect(loginCtrl().selectServer(1)).toBe(true);
  lists.pop()?.(newcomer);
  // Once a server is chosen, a late list is ignored and no new one is asked for: `lists` stays
  // empty and there is still a single socket.
  loginCtrl().fetchServerList();
  expect([lists.length, FakeWebSocket.made.length]).toEqual([0, 1]);
  letIn(game, 900);
  expect([sceneId(), loginCtrl().model.roleId]).toEqual([LOADING, 900]);
});

// Each row names a server number and what the choice of it leads to. An outcome not given is
// expected to be absent, so a row with `enters` alone also checks that there is neither tip nor
// question.
test.each<[string, Publisher, number, { tip?: string; alert?: string; enters?: boolean }]>([
  ['a server that takes everybody', {}, 1, { enters: true }],
  ['no server', {}, 77, {}],
  ['a closed server', {}, 3, { alert: '服务器正在维护，请稍后再来' }],
  ['a closed server as a tester', { sdk: notices({ whitelist: ['anna'] }) }, 3, { enters: true }],
  ['a closed server with a notice', { sdk: notices({ closeNotice: '六点开放' }) }, 3, { alert: '六点开放' }],
  ['a full server', {}, 2, { tip: '这里不再接纳新角色，请选择其他服务器' }],
  [
    'a full server with a role there',
    { list: { servers, recent: [{ 1: 'a' }, { 2: 'b' }] } },
    2,
    { enters: true },
  ],
  ['a full server that the host opens', { settings: { allowFullServers: true } }, 2, { enters: true }],
])('%s', async (_, publisher, number, { tip, alert, enters = false }) => {
  const game = startLogin({ list: veteran, ...publisher });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  // The notices have to be there before the choice, as they bring the whitelist and the text shown
  // for a closed server.
  loginCtrl().fetchNotices();
  expect(loginCtrl().selectServer(number)).toBe(enters);
  expect([game.tips()[0], alertText(), FakeWebSocket.made.length]).toEqual([tip, alert, enters ? 1 : 0]);
});

test.each([
  ['is full', 2],
  ['is closed', 3],
  ['does not exist', 77],
])('a new account whose server %s may choose another', async (_, forcedServerId) => {
  const game = startLogin({ settings: { forcedServerId } });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  // With a server forced by the host that cannot be entered, the window to choose opens and no
  // socket is made, although the newcomer's list recommends one.
  expect([argsOf('SELECT_SERVER_UI'), FakeWebSocket.made]).toEqual([[], []]);
});

/**
 * A function declaration, so that the table further up can call it while the file is still being
 * read.
 */
function notices(more: object): SdkFunctions {
  return { getNoticeConfig: done => done({ title: '公告', notice: '欢迎', ...more }) };
}

test('without a server list the player may ask again, or log in anew', async () => {
  let list: ServerListAnswer | undefined;
  const beforeRestart = vi.fn();
  // Reads `list` when it is asked, so a change of the variable is what the next try gets.
  // Undefined and an empty list count as the same failure.
  const game = startLogin({ sdk: { getServerList: (_, done) => done(list), beforeRestart } });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  answer(game, 'confirmBtn');
  expect(alertText()).toMatch('服务器列表获取失败');
  list = { servers: [] };
  answer(game, 'confirmBtn');
  expect(alertText()).toMatch('服务器列表获取失败');
  const old = loginCtrl();
  answer(game, 'cancelBtn');
  // Going back to the login is a full restart: the host is told first, and the controller is a new
  // one, not the old one cleared.
  expect([beforeRestart.mock.calls.length, loginCtrl() === old, sceneId()]).toEqual([1, false, LOGIN]);
});

test('a login that is refused leaves the choice of another server', async () => {
  const game = startLogin({ list: veteran });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  loginCtrl().selectServer(1);
  FakeWebSocket.last.open();
  // A refusal at this stage is a tip and no question, since the window with the other servers is
  // still there to choose from.
  game.reply(SC_LOGIN, { code: SERVER_NUM_LIMIT, userId: 0 });
  expect([game.tips(), alertText()]).toEqual([['服务器人数已满，请稍后再试'], undefined]);
  loginCtrl().selectServer(4);
  letIn(game, 900);
  expect([FakeWebSocket.last.url, sceneId()]).toEqual(['ws://game.test:8004', LOADING]);
});

// ---- the client's version

const VERSION_FILES = {
  version: '1.0.10',
  resRoot: 'cdn/',
  versionDataFile: 'cdn/version/data-1.0.10.bin',
  versionScripts: ['version/1.0.10/subCode.js', 'version/1.0.10/entry.js'],
};

test.each<[string, VersionAnswer | string | undefined, { asks?: boolean; settings?: GameSettings }]>([
  ['nothing', undefined, {}],
  ['no JSON', '<html>', {}],
  ['the same version', { version: '1.0.9' }, {}],
  ['an older version', { version: '1.0.8' }, {}],
  ['a newer version', { version: 'v1.0.10' }, { asks: true }],
  [
    'a newer version as text',
    '{"version":"1.1.0","threshold":7}',
    { asks: true, settings: { versionThreshold: 7 } },
  ],
  ['the files of a version', { version: '1.0.10', resRoot: 'cdn/' }, { settings: VERSION_FILES }],
  [
    'a path in place of a version',
    { version: '../../..', resRoot: 'cdn/' },
    { settings: { version: '1.0.9', resRoot: '' } },
  ],
])('a version check that answers %s', async (_, given, { asks = false, settings = {} }) => {
  const game = startLogin({
    settings: { version: '1.0.9', resRoot: '', versionCheck: true },
    sdk: { checkVersion: (number, done) => done(number === 4 ? (given as VersionAnswer) : '') },
  });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  expect(GameGlobal.settings).toMatchObject(settings);
  // A question holds the connection back, and answering it with cancel goes on to the socket.
  // Without a question the socket is already there.
  expect([Boolean(alertText()), FakeWebSocket.made.length]).toEqual([asks, asks ? 0 : 1]);
  if (asks) answer(game, 'cancelBtn');
  expect(FakeWebSocket.made).toHaveLength(1);
});

test('the version check switches the log of battles, and only the last one counts', async () => {
  const checks: ((answer: VersionAnswer) => void)[] = [];
  const game = startLogin({
    settings: { versionCheck: true },
    sdk: { checkVersion: (_, done) => void checks.push(done) },
  });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  loginCtrl().selectServer(1);
  // Answers the checks in reverse, so the one for server 1 comes first and the outdated one for
  // server 4 last. Just the socket for port 8001 may come of it.
  for (const done of checks.reverse()) done({ version: '', battleLog: 1 });
  expect(FakeWebSocket.made.map(({ url }) => url)).toEqual(['ws://game.test:8001']);
  expect(ToolUtil.battleLogSwitch).toBe(true);
});

// ---- lost connections

const signs = () => GameGlobal.stage.children.filter(child => child instanceof FrameClip);

// In each row the sign must still be alone 5000 before the end of the patience, and the question
// must have replaced it 100 after the end. The button that goes on differs: cancel after ten
// tries, confirm after a silent server.
test.each([
  ['does not open is tried ten times', () => {}, 60_000, '多次重连', 'cancelBtn'],
  ['opens and says nothing ends', () => FakeWebSocket.last.open(), 10_000, '连接已断开', 'confirmBtn'],
] as const)('a server that %s with a sign and a question', async (_, happen, patience, question, goOn) => {
  const game = startLogin();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  happen();
  expect(signs()).toEqual([]);
  game.wait(patience - 5000);
  expect([signs().length, alertText()]).toEqual([1, undefined]);
  game.wait(5100);
  expect([signs().length, alertText()]).toEqual([0, expect.stringContaining(question)]);
  answer(game, goOn);
  letIn(game, 900);
  // A long wait after the login shows that no timer of the failed tries is left to raise a
  // question later.
  game.wait(60_000);
  expect([sceneId(), signs().length, alertText()]).toEqual([LOADING, 0, undefined]);
});

test('whoever has tapped sees that he waits, from one answer to the next', async () => {
  const answers: (() => void)[] = [];
  // Holds an answer back until the test lets it go. The callback is taken as the last argument, so
  // one helper serves functions with different arguments.
  const later =
    <Answer>(answer: Answer) =>
    (...args: unknown[]) =>
      void answers.push(() => (args.at(-1) as (answer: Answer) => void)(answer));
  const game = startLogin({
    settings: { versionCheck: true },
    sdk: {
      login: later({ userId: 'anna', token: 'secret', time: 1700 }),
      getServerList: later(newcomer),
      checkVersion: later({ version: '' }),
      getNoticeConfig: () => {},
    },
  });
  await reachLogin(game);
  // The tap makes the difference: the sign is for a player who has done something and waits for
  // it. It comes after a short while, not at once.
  game.tapAt(375, 1000);
  loginCtrl().sdkLogin();
  expect(signs()).toHaveLength(0);
  game.wait(500);
  // Three answers follow one another: the account, the server list, the version check. At each
  // step exactly one is open and the sign is the same single one, without a gap or a second sign.
  for (let answered = 0; answered < 3; answered++) {
    expect([signs().length, answers.length]).toEqual([1, 1]);
    answers.shift()?.();
    game.frames();
  }
  expect([signs().length, FakeWebSocket.made.length]).toEqual([1, 1]);
  letIn(game, 900);
  expect([sceneId(), signs()]).toEqual([LOADING, []]);
});

test('a server that closes during play says so, and lets the player go back to the login', async () => {
  let list = newcomer;
  const game = startLogin({ sdk: { getServerList: (_, done) => done(list) } });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  enterMainScreen(game);
  // The servers close after the player has entered. The list that is asked for after the loss
  // tells so, and the game stops its tries instead of going through all ten.
  list = { ...newcomer, servers: servers.map(one => ({ ...one, state: CLOSE })) };
  FakeWebSocket.last.end();
  game.wait(6000);
  expect([alertText(), signs()]).toEqual(['服务器正在维护，请稍后再来', []]);
  const tries = FakeWebSocket.made.length;
  game.wait(60_000);
  expect(FakeWebSocket.made).toHaveLength(tries);
  answer(game, 'confirmBtn');
  expect(sceneId()).toBe(LOGIN);
});

test('whoever does not want to wait for a server goes to another', async () => {
  const game = startLogin({ list: veteran });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  loginCtrl().selectServer(1);
  // This starts the tries for server 1. After the choice of server 4 a long enough time passes for
  // another try, and none may come for the old address.
  FakeWebSocket.last.end({ failed: true });
  game.wait(5100);
  loginCtrl().selectServer(4);
  const tries = FakeWebSocket.made.length;
  game.wait(8000);
  expect([FakeWebSocket.made.length, FakeWebSocket.last.url]).toEqual([tries, 'ws://game.test:8004']);
});

test.each([false, true])('a connection lost in play is tried ten times (page hidden: %s)', async hidden => {
  const game = startLogin();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  enterMainScreen(game);
  await game.loaded();
  // From here on no file can be loaded. The sign must show all the same, so its pictures have to
  // be there before the connection is lost.
  assets.fetch = () => Promise.reject(new Error('offline'));
  // Starts the count anew, so that the numbers below are the tries of this loss alone.
  FakeWebSocket.made = [];
  GameGlobal.messager.dispatch(MessageConst.SOCKET_CLOSE);
  await game.loaded();
  expect(signs().map(({ x, y, playing }) => [x, y, playing])).toEqual([[375, 667, true]]);
  game.setHidden(hidden);
  // One try for each round, a little over 5000 apart, also with the page hidden. The tenth is left
  // open, so its end has to come from the game's own patience.
  for (let tries = 1; tries <= 10; tries++) {
    expect([FakeWebSocket.made.length, alertText()]).toEqual([tries, undefined]);
    // The last one hangs.
    if (tries < 10) FakeWebSocket.last.end({ failed: true });
    game.wait(5100);
  }
  game.setHidden(false);
  // The late failure of the tenth socket must not count as one more: after a long wait there are
  // still ten tries and one question.
  FakeWebSocket.last.end({ failed: true });
  game.wait(60_000);
  expect([alertText()?.slice(0, 4), signs(), FakeWebSocket.made.length]).toEqual(['多次重连', [], 10]);
  answer(game, 'cancelBtn');
  expect(FakeWebSocket.made).toHaveLength(11);
});

test('a connection that comes back during play goes on with the same role', async () => {
  const game = startLogin();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  enterMainScreen(game);
  FakeWebSocket.last.end();
  game.wait(5000);
  letIn(game, 900);
  // The scene stays the main one, and the role is selected again by the game itself; the test has
  // not called enterGame().
  expect([sceneId(), signs(), game.sent(CS_SELECT_ROLE)]).toEqual([MAIN, [], [{ roleId: 900 }]]);
  game.wait(60_000);
  // Three sockets in all: the first, the try made at once after the loss, and the one that
  // succeeded. A long wait adds none.
  expect(FakeWebSocket.made).toHaveLength(3);

  // Now the server refuses: the main screen must not stay without a session.
  FakeWebSocket.last.end();
  // This second loss leads straight to a question, whereas the first one was followed by tries of
  // the game's own.
  expect(alertText()).toMatch('连接已断开');
  answer(game, 'confirmBtn');
  FakeWebSocket.last.open();
  game.reply(SC_LOGIN, { code: FORBID, userId: 0 });
  expect(alertText()).toMatch('账号已封停');
  answer(game, 'cancelBtn');
  expect(sceneId()).toBe(LOGIN);
});

test('whoever has played makes a new role on another account, in the same page', async () => {
  const game = startLogin();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  enterMainScreen(game);
  // Leaves the old session as one that has entered with a role. The restart has to clear that, or
  // the new account could not send its request for a role.
  loginCtrl().enterGame(900);
  hostPage.restart?.();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  letIn(game);
  expect(GameGlobal.socket.canSend()).toBe(true);
  loginCtrl().createRole('青禾', 1, 1, 1);
  expect(game.sent(CS_CREATE_ROLE)).toHaveLength(1);
});

test.each(['confirmBtn', 'cancelBtn'] as const)('an expired login is renewed: %s', async button => {
  const logins: (string | undefined)[] = [];
  const game = startLogin({
    settings: { userId: 'anna', sign: 'old' },
    sdk: {
      login: done => {
        const { settings } = GameGlobal;
        logins.push(settings.sign);
        // Fills the sign only when it is empty. A new one can therefore appear only if the game
        // has dropped the old one before asking again.
        settings.sign ||= 'new';
        done({ userId: 'anna', token: settings.sign, time: 1700 });
      },
    },
  });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  enterMainScreen(game);
  // The loss makes a new socket at once, and on that one the server then calls the login expired.
  FakeWebSocket.last.end();
  FakeWebSocket.last.open();
  game.reply(SC_LOGIN, { code: LOGIN_TIMEOUT, userId: 0 });
  answer(game, button);
  // Confirm renews the login in place. Cancel goes back to the start, so the road to the server
  // has to be walked again before the server can let the player in.
  if (button === 'cancelBtn') {
    await reachLogin(game);
    loginCtrl().sdkLogin();
  }
  letIn(game, 900);
  expect(logins).toEqual(['old', '']);
  expect(game.sent(CS_LOGIN).at(-1)?.sign).toBe('new');
});

test('a login that has expired before the first choice of a server is told, and renewed with the next choice', async () => {
  // A local list of login signs, which hides the helper of the same name that counts waiting
  // signs. Each login takes the next one.
  const signs = ['old', 'new'];
  const game = startLogin({
    sdk: {
      login: done => {
        GameGlobal.settings.sign = signs.shift() ?? '';
        done({ userId: 'anna', token: 'secret', time: 1700 });
      },
    },
  });
  await reachLogin(game);
  loginCtrl().sdkLogin();
  FakeWebSocket.last.open();
  // The main screen has not been reached, so there is just a tip. The renewal waits for the next
  // choice of a server.
  game.reply(SC_LOGIN, { code: LOGIN_TIMEOUT, userId: 0 });
  expect(game.tips()).toEqual(['登录超时，请重试']);
  loginCtrl().selectServer(4);
  letIn(game, 900);
  expect(game.sent(CS_LOGIN).map(({ sign }) => sign)).toEqual(['old', 'new']);
  expect(sceneId()).toBe(LOADING);
});

test.each<[string, NonNullable<SdkFunctions['login']>, number]>([
  ['says nothing', () => {}, 10_000],
  ['fails', done => done(undefined as never), 0],
])(
  'a publisher who %s when an expired login is renewed leaves a question, and never a dead game',
  async (_, fail, patience) => {
    // Changed in the course of the test: first it gives the account, then the failure of the row,
    // and in the end another account.
    let renew: SdkFunctions['login'] = done => done({ userId: 'anna', token: 'old', time: 1700 });
    const game = startLogin({ sdk: { login: done => renew?.(done) } });
    await reachLogin(game);
    loginCtrl().sdkLogin();
    enterMainScreen(game);
    FakeWebSocket.last.end();
    FakeWebSocket.last.open();
    game.reply(SC_LOGIN, { code: LOGIN_TIMEOUT, userId: 0 });
    renew = fail;
    answer(game, 'confirmBtn');
    game.wait(patience);
    expect(alertText()).toMatch('登录已过期');
    // Who then is somebody else begins anew: nothing of the other account stays.
    renew = done => done({ userId: 'bert', token: 'new', time: 1700 });
    answer(game, 'confirmBtn');
    // With a different user id the game does not go on where it was; it returns to the login
    // scene.
    expect(sceneId()).toBe(LOGIN);
  },
);

test('after a kick nothing comes back by itself', async () => {
  const game = startLogin();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  enterMainScreen(game);
  game.reply(SC_SYS_KICK, { reason: 1 });
  FakeWebSocket.last.end();
  // A kick is not treated like a loss: no waiting sign appears, and the way back is left to the
  // player's answer.
  expect([game.tips(), signs()]).toEqual([['你的账号已在其他设备登录'], []]);
  expect(alertText()).toMatch('你的账号已在其他设备登录');
  answer(game, 'confirmBtn');
  letIn(game, 900);
  // After the player has come back once, a further loss ends in a question again and not in silent
  // tries.
  FakeWebSocket.last.end();
  expect(alertText()).toMatch('连接已断开');
});

test('a connection lost while a role is made comes back to the prologue, above the same window', async () => {
  const game = startLogin();
  await reachLogin(game);
  loginCtrl().sdkLogin();
  letIn(game);
  const [endPrologue] = argsOf('CREATE_DIALOG_UI') as [() => void];
  endPrologue();
  // Closes the prologue by hand, so that finding it open at the end proves that it was opened a
  // second time.
  GameGlobal.viewer.close('CREATE_DIALOG_UI');
  FakeWebSocket.last.end();
  answer(game, 'confirmBtn');
  letIn(game);
  expect([argsOf('CREATE_DIALOG_UI')?.length, argsOf('CREATE_ROLE_6_UI')]).toEqual([1, []]);
});

// The pair at the end is the visibility of the role window and of the prologue. Undefined stands
// for a window that is not open, false for one that is open but hidden.
test.each<[string, GameSettings, boolean, (boolean | undefined)[]]>([
  ['without a prologue', { emptyRoleMode: true }, false, [true, undefined]],
  ['by itself, out of sight', { emptyRoleMode: true }, true, [false, undefined]],
  ['not yet, when the host says so', { onceFlag: true }, false, [undefined, undefined]],
])('a role is made %s', async (_, settings, auto, seen) => {
  const game = startLogin({ settings });
  await reachLogin(game);
  loginCtrl().autoCreateRole = auto;
  loginCtrl().sdkLogin();
  letIn(game);
  const views = (['CREATE_ROLE_6_UI', 'CREATE_DIALOG_UI'] as const).map(id => GameGlobal.viewer.getView(id));
  expect(views.map(view => view?.visible)).toEqual(seen);
});

// ---- restarts, and the first scene

test('a restart leaves nothing of the run before, however often', async () => {
  // Keeps the answers of the version checks. They are read with at(-1) and not removed, so an old
  // one can be given again after a restart.
  const late: (() => void)[] = [];
  const game = startLogin({
    settings: { versionCheck: true },
    sdk: { checkVersion: (_, done) => void late.push(() => done('')) },
  });
  await reachLogin(game);
  let known: string[] = [];
  for (let round = 0; round < 3; round++) {
    loginCtrl().sdkLogin();
    late.at(-1)?.();
    enterMainScreen(game);
    // Leaves two things unfinished before the restart, a version check and a lost connection,
    // which are the ones that could reach into the next run.
    loginCtrl().checkVersionThenConnect();
    FakeWebSocket.last.end();
    await game.loaded();
    expect(signs()).toHaveLength(1);
    hostPage.restart?.();
    await game.loaded();
    const { length } = FakeWebSocket.made;
    // The check of the ended run is answered now. It must make no socket, so the number is taken
    // just before.
    late.at(-1)?.();
    game.wait(20_000);
    expect([argsOf('LOGIN_UI'), FakeWebSocket.made.length]).toEqual([[], length]);
    // The files of the waiting sign are kept from its first show on.
    if (round === 0) known = living();
    expect(leftSince(known)).toEqual([]);
    // No timer may go on either; one that is left would keep working for a run that has ended.
    expect(clock.running).toEqual([]);
  }
});

test.each<[string, GameSettings, GameSettings]>([
  ['the host', { platform: 'wx' }, { hostReady: true }],
  ['the list of packages under review', {}, {}],
])('the login waits for %s', async (_, settings, ready) => {
  // With a platform given the hold is off, so the first row waits for hostReady alone. In the
  // second row it is the hold that keeps the login back until reachLogin() lets it go.
  const game = startLogin({ settings: { ...settings, holdLogin: !settings.platform } });
  game.wait(60_000);
  await game.loaded();
  expect(argsOf('LOGIN_UI')).toBeUndefined();
  Object.assign(GameGlobal.settings, ready);
  await reachLogin(game);
});

test('a file that does not come can be asked for again', async () => {
  const shares: number[] = [];
  let retry = () => {};
  // The page is handed a function that tries again. It is kept here and called once the files can
  // be had.
  const fail = vi.fn((_, again: () => void) => {
    retry = again;
  });
  vi.stubGlobal('_page_', { progress: (share: number) => shares.push(share), fail });
  const game = startLogin();
  // This is the fetch that startLogin() has already wrapped, so the other files are still served
  // while one fails.
  const { fetch } = assets;
  let isOffline = true;
  assets.fetch = async address => {
    if (isOffline && address.startsWith('texts_start')) throw new Error('offline');
    return fetch(address);
  };
  GameGlobal.settings.holdLogin = false;
  game.wait(100);
  await game.loaded();
  expect([fail.mock.calls.length, argsOf('LOGIN_UI')]).toEqual([1, undefined]);
  isOffline = false;
  retry();
  await game.loaded();
  expect([fail.mock.calls.length, argsOf('LOGIN_UI')]).toEqual([1, []]);
  // The progress never goes back, also across the failure and the second try. toSorted() compares
  // as texts, which gives the right order for shares between 0.5 and 1.
  expect(shares).toEqual(shares.toSorted());
  expect([shares[0], shares.at(-1)]).toEqual([0.5, 1]);
});
