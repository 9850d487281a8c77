/*
 * Plays through the login windows on a bench game, from the title screen through server choice,
 * consent and notices to the socket, and checks what a player would see. The start function builds
 * each game with a host whose callbacks answer from two shared variables, the servers and the
 * notices. It also resets both, so a test that changes them must do so after starting and before
 * the next request. Tests then open windows, tap, and move frames or time forward by hand, because
 * labels and lists are read from the live views. Picture and document loads are asynchronous and
 * have to be awaited before their results are checked.
 */
import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { type GameSettings, hostPage, type SdkFunctions } from '#core/HostPage';
import { ServerConst, type ServerState } from '#data/const/ServerConst';
import { assets, type List } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { AlertUI } from '#game/view/alert/AlertUI';
import { windows } from '#game/view/login/windows';
import { bytesOf } from '#tests/bench/files';
import { type GameOptions, startGame } from '#tests/bench/game';
import { FakeWebSocket } from '#tests/bench/sockets';
import type { NoticeAnswer, ServerRecord } from '../../sdk/services.ts';

const { NEW, CROWD, CLOSE } = ServerConst.SERVER_STATE;

/**
 * Passed as the whole storage of a device. The saved game data is itself a JSON string inside the
 * record, hence the stringify.
 */
const KNOWN_PLAYER = { gameData: JSON.stringify({ r: {}, g: { lastUser: 'anna' } }) };
const AGREEMENT = 'sdk/public/static/text/agreement_quick.json';

let servers: ServerRecord[];
let notices: NoticeAnswer;

/**
 * The settings and sdk given here are merged key by key with the defaults in start. Any other
 * option, storage included, replaces its default completely.
 */
interface Host extends GameOptions {
  settings?: GameSettings;
  sdk?: SdkFunctions;
}

/** A player with a role on server 9, who has read the notices. */
function start({ settings, sdk, ...options }: Host = {}) {
  // Ids run from 1 to 24, enough to fill the group 1-20 and leave four servers in 21-40. The port
  // equals the id, so a socket address tells which server was picked.
  servers = Array.from({ length: 24 }, (_, i) => ({
    id: i + 1,
    state: CROWD,
    host: 'game.test',
    port: i + 1,
  }));
  // Version 3 matches the stored noticeTime '3', and the stored game version matches the settings,
  // so by default no notices open by themselves. The tags let tests see that labels show plain
  // text.
  notices = { version: 3, title: '公告', notice: '新服 <b>开启</b>' };
  const game = startGame({
    windows,
    road: { AlertUI, LoginCtrl, GameCtrl },
    settings: { platform: 'br', version: '1.0.0', ...settings },
    sdk: {
      // Reads the variable at each call, so a test changes the next answer by assigning a new
      // array. The recent entry maps server id 9 to the text shown beside it.
      getServerList: (_, done) => done({ servers, recent: [{ 9: '云中君' }] }),
      getNoticeConfig: done => done(notices),
      ...sdk,
    },
    storage: { version: '1.0.0', noticeTime: '3' },
    connected: false,
    ...options,
  });
  // Sets the player directly, so tests can go to the server screen without passing through the
  // login.
  loginCtrl().model.userId = 'anna';
  return game;
}
type Game = ReturnType<typeof start>;

/**
 * A closed window can still be found in the viewer, so being found is not enough and visibility
 * decides. A window never made gives false.
 */
const isOpen = (id: keyof typeof windows) => Boolean(GameGlobal.viewer.getView(id)?.visible);

function openServerScreen(game: Game) {
  // The screen opens first, then the request goes out, and the frames afterwards let the answer
  // reach the labels.
  const screen = game.open('SELECT_SERVER_UI');
  loginCtrl().fetchServerList();
  game.frames();
  return screen;
}

function tapCell(game: Game, list: List, index: number): void {
  const cell = list.cellAt(index);
  // Fails with the index, so a missing cell is not mistaken for a tap without effect.
  if (!cell) throw new Error(`There is no cell ${index}`);
  game.tap(cell);
}

// ---- the title screen

test.each<[string, Host, boolean]>([
  ['in a browser or an app', {}, true],
  ['on a host that wants a tap first', { settings: { platform: 'wx' } }, false],
  ['there, for a player it knows', { settings: { platform: 'wx' }, storage: KNOWN_PLAYER }, true],
  ['there, in restricted mode', { settings: { platform: 'wx', restricted: true } }, true],
])('the login begins by itself or not: %s', (_, host, begins) => {
  const login = vi.fn();
  const game = start({ ...host, sdk: { login } });
  const { startBtn } = game.open('LOGIN_UI');
  // Counted before any tap, so a call here can only come from opening the screen. The tap then
  // adds exactly one: 0 becomes 1, or 1 becomes 2.
  expect(login.mock.calls.length).toBe(begins ? 1 : 0);
  game.tap(startBtn);
  expect(login.mock.calls.length).toBe(begins ? 2 : 1);
});

test('a host may want the consent of players that it does not know', () => {
  const ticked = (host: Host) => {
    // These settings replace any in the host argument, so only the storage differs between the two
    // cases.
    const game = start({ ...host, settings: { requireAgreement: true }, sdk: { showAgreement() {} } });
    return game.open('LOGIN_UI').agreementGroup.agreementCheck.selected;
  };
  expect([ticked({}), ticked({ storage: KNOWN_PLAYER })]).toEqual([false, true]);
});

test('the debug platform takes any account, and remembers it', () => {
  const getServerList = vi.fn();
  const settings = { platform: 'debug', debug: true };
  const game = start({ settings, sdk: { getServerList }, storage: { userId: 'old one' } });
  const { loginGrp, startBtn } = game.open('LOGIN_UI');
  expect(loginGrp.nameInput.text).toBe('old one');
  // Spaces alone count as no account: a tip appears and no server list is requested.
  loginGrp.nameInput.type('  ');
  game.tap(startBtn);
  expect([game.tips(), getServerList.mock.calls]).toEqual([['请输入账号'], []]);
  loginGrp.nameInput.type('new one');
  game.tap(startBtn);
  expect(getServerList).toHaveBeenCalledExactlyOnceWith('new one', expect.anything());
  expect([game.storage.get('userId'), GameGlobal.settings.userId]).toEqual(['new one', 'new one']);
});

// The level counts only together with the restricted flag: 2 without it changes nothing, while 7
// with it makes the role automatic. The restrictLoginFlag does so alone.
test.each<[string, GameSettings, boolean]>([
  ['no restriction', { restrictLevel: 2 }, false],
  ['a level with roles', { restricted: true, restrictLevel: 1 }, false],
  ['a level without', { restricted: true, restrictLevel: 7 }, true],
  ['a host without', { restrictLoginFlag: true }, true],
])('the player makes no role where the host has none: %s', (_, settings, automatic) => {
  start({ settings }).open('LOGIN_UI');
  expect(loginCtrl().autoCreateRole).toBe(automatic);
});

// Each row is wrapped in a further array because test.each spreads a row into arguments; the
// argument itself is the list of lost files.
test.each([[[]], [['bg_login_png']]])(
  'the app hears at once that the game is there, and the page shows it once; lost pictures: %j',
  async lostFiles => {
    const game = start({ lostFiles });
    const [close, loginScreenReady] = [vi.fn(), vi.fn()];
    vi.stubGlobal('_page_', { close });
    hostPage.loginScreenReady = loginScreenReady;
    game.open('LOGIN_UI');
    // Checked before anything is awaited: this signal does not wait for pictures, unlike the
    // page's close below.
    expect(loginScreenReady).toHaveBeenCalledOnce();
    await game.loaded();
    // With nothing lost this is 1 - 0 = 1. With the login background lost it is 1 - 1 = 0, so the
    // page is not closed yet.
    expect(close.mock.calls).toHaveLength(1 - lostFiles.length);
    game.wait(5000);
    GameGlobal.settings.backgroundUrl = 'bg_server_png';
    game.frames();
    await game.loaded();
    // Both rows end at one call each: the second background neither closes the page again nor
    // repeats the ready signal.
    expect([close.mock.calls.length, loginScreenReady.mock.calls.length]).toEqual([1, 1]);
  },
);

// ---- servers

test('the player picks another server, and the lists that follow leave it so', () => {
  const game = start();
  const { serverGrp } = openServerScreen(game);
  // A function, because the labels must be read afresh after each step.
  const shown = () => [serverGrp.serverIdLab.text, serverGrp.serverNameLab.text, serverGrp.stateLab.text];
  expect(shown()).toEqual(['9服', '九霄9服', '火爆']);

  game.tap(serverGrp);
  const list = GameGlobal.viewer.getView('SERVER_LIST_WIN');
  if (!list) throw new Error('The list did not open');
  const chosen = () => [list.groupList, list.serverList].map(({ selectedItem }) => selectedItem);
  expect(chosen()).toMatchObject([{ label: '最近登录' }, { number: 9, recentValue: '云中君' }]);
  game.frames();
  tapCell(game, list.groupList, 2);
  // Server 9 is not in this group, so nothing in its list is selected.
  expect(chosen()).toMatchObject([{ label: '21-40服' }, undefined]);
  // The group starts at 21, so index 1 is server 22. Choosing it also closes the window.
  tapCell(game, list.serverList, 1);
  expect([isOpen('SERVER_LIST_WIN'), ...shown()]).toEqual([false, '22服', '九霄22服', '火爆']);

  servers = servers.map(server => ({ ...server, state: CLOSE }));
  // After this delay the list has been fetched again. The badge text follows the new state, but
  // the choice stays 22 although the host still names 9 as recent.
  game.wait(ServerConst.SERVER_LIST_DELAY);
  expect(shown()).toEqual(['22服', '九霄22服', '维护']);

  game.tap(serverGrp);
  // Server 22 is not among the recent ones, so the window now opens on its numbered group.
  expect(chosen()).toMatchObject([{ label: '21-40服' }, { number: 22 }]);
});

test('a group opens where the current server can be seen, and stays there when the servers change', () => {
  const game = start();
  openServerScreen(game);
  const { groupList, serverList } = game.open('SERVER_LIST_WIN', 15);
  game.frames();
  tapCell(game, groupList, 3);
  // Cells count from 0, so index 14 of the group 1-20 is server 15. Its top must lie below the
  // list's top and more than 50 above its bottom.
  const top = serverList.cellAt(14)?.toStage().y;
  expect(top).toBeGreaterThan(serverList.toStage().y);
  expect(top).toBeLessThan(serverList.toStage(0, serverList.height - 50).y);
  // Stands for a player scrolling back up. The refresh must keep that position and the selection,
  // not jump to the current server again.
  serverList.scrollY = 0;
  game.wait(ServerConst.SERVER_LIST_DELAY);
  expect([serverList.scrollY, serverList.selectedIndex]).toEqual([0, 14]);
});

test('a shorter list of servers takes the place of the open group', () => {
  const game = start();
  openServerScreen(game);
  const { groupList, serverList } = game.open('SERVER_LIST_WIN', 22);
  // Only servers 1 to 3 remain, so the group 21-40 disappears and server 22 with it.
  servers = servers.slice(0, 3);
  game.wait(ServerConst.SERVER_LIST_DELAY);
  expect([groupList.items.length, serverList.items.length]).toEqual([3, 0]);
});

// State 0 is none of the three known states and gives an empty word and no picture.
test.each<[ServerState | 0, string, string | null]>([
  [NEW, '新服', 'img_server_new_png'],
  [CROWD, '火爆', 'img_server_crowd_png'],
  [CLOSE, '维护', 'img_server_close_png'],
  [0, '', null],
])('a server in state %i bears the same badge on the screen and in the list', (state, word, badge) => {
  const game = start();
  servers = servers.map(server => ({ ...server, state }));
  const { serverGrp } = openServerScreen(game);
  // Server 9 is the recent one, so it is the first cell. The cast gives the cell the fields it
  // shares with the screen's group.
  const cell = game.open('SERVER_LIST_WIN', 9).serverList.cellAt(0) as unknown as typeof serverGrp;
  for (const { stateImg, stateLab } of [serverGrp, cell]) {
    expect([stateLab.text, stateImg.source]).toEqual([word, badge]);
  }
});

test('the start button takes the player to the server, once in three seconds', () => {
  const game = start();
  const { startBtn } = openServerScreen(game);
  const select = vi.spyOn(loginCtrl(), 'selectServer');
  game.tap(startBtn);
  expect(FakeWebSocket.last.url).toBe('ws://game.test:9');
  // The early tap goes to the button's place on the stage, not to the button object.
  const { x, y } = startBtn.toStage(startBtn.width / 2, startBtn.height / 2);
  game.wait(2900);
  game.tapAt(x, y);
  expect(select).toHaveBeenCalledExactlyOnceWith(9);
  // 2900 + 200 = 3100 milliseconds, just past the three seconds, so the next tap counts.
  game.wait(200);
  game.tap(startBtn);
  expect(select).toHaveBeenCalledTimes(2);
});

test('a closed server says so, and the player may choose another at once', () => {
  const game = start();
  servers = servers.map(server => ({ ...server, state: CLOSE }));
  const { startBtn } = openServerScreen(game);
  game.tap(startBtn);
  expect(GameGlobal.viewer.getView('ALERT_UI')?.contentLab.text).toBe('服务器正在维护，请稍后再来');
  // The refusal makes no socket and leaves the button touchable, so no pause follows it.
  expect([startBtn.touchable, FakeWebSocket.made]).toEqual([true, []]);
});

// ---- consent and agreements

test('nobody starts without consent where the host asks for it', () => {
  const game = start({ sdk: { showAgreement() {} } });
  const { agreementGroup, startBtn } = openServerScreen(game);
  // The box starts ticked here, so this first tap removes the consent and the later one gives it
  // back.
  game.tap(agreementGroup.agreementCheck);
  game.tap(startBtn);
  expect([game.tips(), FakeWebSocket.made]).toEqual([['请先阅读并同意《用户协议》和《隐私政策》'], []]);
  game.tap(agreementGroup.agreementCheck);
  game.tap(startBtn);
  expect(FakeWebSocket.made).toHaveLength(1);
});

test('the agreements are the host’s business, and the client’s own in one app', async () => {
  const showAgreement = vi.fn();
  const settings = { agreementBaseUrl: 'http://texts.test/', agreementPath: 'app/' };
  const open = (platform: string) => {
    const game = start({ settings: { ...settings, platform }, sdk: { showAgreement } });
    const { agreementText } = openServerScreen(game).agreementGroup;
    const asked: string[] = [];
    // Replaced after the screen is open, so the recorded addresses begin with the tap on the text.
    assets.fetch = async address => {
      asked.push(address);
      return readFileSync(AGREEMENT);
    };
    // This point inside the text lies on the link to the user agreement, as the title checked
    // below confirms.
    const { x, y } = agreementText.toStage(220, 15);
    game.tapAt(x, y);
    return { game, asked };
  };
  open('br');
  expect([showAgreement.mock.calls.length, isOpen('PRIVACY_UI')]).toEqual([1, false]);

  const { game, asked } = open('br_apk2');
  await game.loaded();
  const view = GameGlobal.viewer.getView('PRIVACY_UI');
  // The address begins with the base URL, then the path, then the document name; only this
  // beginning is checked.
  expect(asked.find(address => address.startsWith('http://texts.test/app/agreement'))).toBeDefined();
  expect([view?.titleLbl.text, view?.articleList.items.length]).toEqual(['用户协议', 11]);
});

// Tags vanish from JSON articles and an empty title is accepted. Plain text stays one article with
// its line break. Text that is not valid JSON gives no article and one tip.
test.each([
  ['{"data":[{"title":"一","content":"<b>甲</b>"},{"title":"","content":"乙"}]}', 'json', ['甲', '乙']],
  ['甲\n乙', 'plain', ['甲\n乙']],
  ['<html>', 'json', []],
] as const)('a document: %s as %s', async (text, format, articles) => {
  const game = start();
  // Must be in place before the window opens, since opening starts the load.
  assets.fetch = async () => bytesOf(text);
  const { articleList } = game.open('PRIVACY_UI', 'document', '', format);
  await game.loaded();
  const shown = articleList.items.map((_, i) => articleList.cellAt(i) as unknown as Skin<'ArticleCell'>);
  expect(shown.map(({ textLab }) => textLab.text)).toEqual(articles);
  expect(game.tips()).toHaveLength(articles.length > 0 ? 0 : 1);
});

test('no document, no window', () => {
  const game = start();
  game.frames();
  expect(GameGlobal.viewer.open('PRIVACY_UI')).toBeNull();
});

// ---- notices

test.each<[string, Host, boolean]>([
  ['known ones', {}, false],
  ['a new version of the game', { settings: { version: '1.0.1' } }, true],
  ['a new version while debugging', { settings: { version: '1.0.1', debug: true } }, false],
  ['new notices', { storage: { version: '1.0.0', noticeTime: '2' } }, true],
  ['new notices in restricted mode', { storage: {}, settings: { restricted: true } }, false],
  ['a device that keeps nothing', { storage: 'blocked' }, false],
])('notices open by themselves or not: %s', (_, host, opens) => {
  const game = start(host);
  openServerScreen(game);
  expect(isOpen('NOTICE_WIN')).toBe(opens);
  // Everything is closed and the screen opened again in the same game: even notices that opened
  // the first time stay closed now.
  game.open('SELECT_SERVER_UI').close();
  GameGlobal.viewer.close('NOTICE_WIN');
  openServerScreen(game);
  expect(isOpen('NOTICE_WIN')).toBe(false);
});

test('hidden notices come back with the latest texts', () => {
  const game = start();
  game.tap(openServerScreen(game).noticeBtn);
  game.frames();
  const view = GameGlobal.viewer.getView('NOTICE_WIN');
  const texts = () => {
    const cell = view?.articleList.cellAt(0) as unknown as Skin<'ArticleCell'>;
    // Gives false while the extra group is hidden, and its text once it is visible.
    return [cell.textLab.text, view?.extraGrp.visible && view.extraGrp.extraLab.text];
  };
  expect(texts()).toEqual(['新服 开启', false]);
  game.tapAt(375, 20);
  expect(isOpen('NOTICE_WIN')).toBe(false);

  // The notices change while the window is hidden. Opening returns the same view, so it has to
  // take up the new texts at that moment.
  loginCtrl().model.setNotices([{ title: '公告', notice: '维护' }]);
  GameGlobal.settings.noticeExtraText = '客服';
  expect(game.open('NOTICE_WIN')).toBe(view);
  expect(texts()).toEqual(['维护', '客服']);
});

// ---- what the host brings

test('a picture that the host brings late is loaded once, and shown', async () => {
  const game = start();
  const { bgImg, bottomUI } = openServerScreen(game);
  // Spied on only now, so loads made while the screen opened are not counted.
  const fetch = vi.spyOn(assets, 'fetch');
  const picture = 'http://host.test/background.png';
  Object.assign(GameGlobal.settings, { backgroundUrl: picture, footerText: '某某出版社' });
  // Many frames pass before the load is awaited, and as many after it; neither run may request the
  // picture again.
  game.frames(100);
  await game.loaded();
  game.frames(100);
  expect(fetch.mock.calls.filter(([address]) => address.startsWith(picture))).toHaveLength(1);
  expect([bgImg.source, bottomUI.copyrightLbl.text]).toEqual([picture, '某某出版社']);
});

test('a logo too large for the screen gets smaller', async () => {
  const game = start({ settings: { logoUrl: 'bg_server_png' } });
  const { logoImg } = openServerScreen(game);
  await game.loaded();
  // The scale shrinks the picture, so the width seen is width times scale. The next check keeps
  // its middle at 375 across the stage.
  expect(logoImg.width * logoImg.scaleX).toBeCloseTo(560);
  expect(logoImg.toStage(logoImg.width / 2).x).toBeCloseTo(375);
});

test('restricted mode shows neither notices nor servers', () => {
  // Level 1 still allows roles, and the host does offer a serverScreenAction, yet all three
  // controls stay hidden.
  const game = start({ settings: { restricted: true, restrictLevel: 1 }, sdk: { serverScreenAction() {} } });
  const { noticeBtn, sdkBtn, serverGrp } = openServerScreen(game);
  expect([noticeBtn, sdkBtn, serverGrp].map(({ visible }) => visible)).toEqual([false, false, false]);
});
