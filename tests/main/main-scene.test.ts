/*
 * Follows the main scene through entry, reconnect, restart and midnight, and checks the windows,
 * requests and timers it leaves behind. loadGame brings the game up to the point where the
 * features exist, and enter then sends the message that ends an entry and lets frames pass.
 * Calling enter again stands for a reconnect, so many tests call it two or three times and look
 * for anything doubled. Requests are read from the fake socket's list of sent frames, which is
 * emptied by reading.
 */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import { ViewConst } from '#core/const/ViewConst';
import { carbon, player, playerCtrl, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { WindowClasses } from '#core/GameViewer';
import { BattleConst } from '#data/const/BattleConst';
import { ResConst } from '#data/const/ResConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst, type SystemId } from '#data/const/SystemConst';
import { Armature, clock, type DisplayNode } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { MainScene } from '#game/scene/MainScene';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { startGame } from '#tests/bench/game';
import type { PageOptions } from '#tests/bench/page';
import { schema } from '#tests/bench/schema';
import { FakeWebSocket } from '#tests/bench/sockets';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { ServerParser } from '../../server/world/ServerParser.ts';

const { SC_PLAYER_BASE_DATA_END, SC_HERO_FIGHT_LIST, SC_DUP_INFO_LIST } = ServerConst.MESSAGE_ID;
const { SC_SERVER_TIME } = ServerConst.MESSAGE_ID;
const { SYSTEM_ID } = SystemConst;
const { MAIN } = SceneConst.SCENE_ID;

/** The bars have tests of their own; here it counts which windows open. */
class Bar extends BaseView {
  override hasMask = false;
}
const bars: WindowClasses = { MAIN_UI: class extends Bar {}, MAIN_BOTTOM_UI: class extends Bar {} };

/**
 * Stops short of the main screen; a test calls enter for that. Windows given by the test are
 * spread last and win over both the bars and the game's own.
 */
function loadGame(page: PageOptions = {}, windows: WindowClasses = {}) {
  const game = startGame({ ...page, road: { GameCtrl, LoginCtrl } });
  game.reply(SC_SERVER_TIME, { time: Date.now() / 1000 });
  new MainEntry();
  MainScene.windows = { ...MainScene.windows, ...bars, ...windows };
  return game;
}

/** The last message of every entry into the game. */
function enter(game: ReturnType<typeof loadGame>): void {
  // Throws away what was sent before, so that requests() after enter gives the requests of this
  // entry alone.
  requests();
  game.reply(SC_PLAYER_BASE_DATA_END, {});
  game.frames();
}

/** Names of the requests since the last call; heartbeats go their own ways. */
function requests(): string[] {
  const names = Object.fromEntries(Object.entries(ServerConst.MESSAGE_ID).map(([name, id]) => [id, name]));
  const server = new ServerParser(schema);
  // Takes the frames out of the socket's list, so a request is reported by one call and not by the
  // next. One frame can hold several messages.
  const frames = FakeWebSocket.last.sent.splice(0);
  const ids = frames.flatMap(frame => [...server.read(frame)]).map(({ id }) => id);
  return ids.filter(id => id !== ServerConst.MESSAGE_ID.CS_HEART_BEAT).map(id => names[id] ?? '');
}

/**
 * Compared in this order, so moving a request in the code fails the tests even if all are still
 * sent.
 */
const FIRST_REQUESTS = [
  'CS_ENTER_GAME_SUCCESS',
  'CS_GET_GUAJI_INFO',
  'CS_GET_HORCRUX_INFO',
  'CS_HERO_RECRUIT_INFO',
  'CS_ZHAN_ZHEN_REQUEST',
  'CS_CARBON_STONE_INFO',
  'CS_REQUEST_ASK_INFO',
  'CS_REQUEST_CROSS_CHAT',
  'CS_REQUEST_UNIVERSE_CHAT',
];
/**
 * Asked for by members of a guild only, after the first requests and before the last.
 */
const GUILD_REQUESTS = ['CS_REQUEST_UNION_INFO', 'CS_REQUEST_SKILL_INFO', 'CS_REQUEST_REBEL_INFO'];
const LAST_REQUEST = 'CS_MEAT_PIGEON_HERO_OP';

const openViews = () => GameGlobal.viewer.listViews().map(({ viewId }) => viewId);
/**
 * Timers of the main scene, found by their receiver. More than one would make the new day count
 * several times.
 */
const dayTimers = () => clock.running.filter(({ receiver }) => receiver instanceof MainScene);

test('pictures of the dungeons come with the main screen only if their page is open, and else once it opens', () => {
  const { SC_SYSTEM_OPEN_LIST, SC_SYSTEM_OPEN_LIST_UPDATE } = ServerConst.MESSAGE_ID;
  const { HERO, MAIN_CITY } = SystemConst.FEATURE_ID;
  const game = loadGame();
  const preload = vi.spyOn(GameGlobal.resource, 'preloadGroup');
  // Forgets the calls after each look, so an answer covers the time since the last question and an
  // earlier load cannot pass for a new one.
  const comes = (group: string) => {
    const isAsked = preload.mock.calls.some(([name]) => name === group);
    preload.mockClear();
    return isAsked;
  };
  game.reply(SC_SYSTEM_OPEN_LIST, { ids: [HERO] });
  enter(game);
  expect(comes(ResConst.DUNGEONS_GROUP)).toBe(false);
  // The group is loaded as soon as the page becomes available, without another entry.
  game.reply(SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [MAIN_CITY] });
  expect(comes(ResConst.DUNGEONS_GROUP)).toBe(true);
  enter(game);
  expect(comes(ResConst.DUNGEONS_GROUP)).toBe(true);
});

test('all features come up in their order, each with its model', () => {
  startGame();
  const { director, system } = GameGlobal;
  const order: SystemId[] = [];
  const { register } = system;
  system.register = (id, ...more) => {
    order.push(id);
    // The method was taken off its object, so it needs system handed back as its receiver.
    register.call(system, id, ...more);
  };
  // Before MainEntry has run there is no main scene to go to, and run answers null.
  expect(director.run(MAIN)).toBeNull();
  new MainEntry();
  // The order is not that of the numbers: 5 comes before 4 and 8 before 7, and 18 is not among
  // them.
  expect(order).toEqual([
    3, 5, 4, 6, 8, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 19, 20, 21, 22, 23, 24, 25, 26,
  ]);
  expect(order.filter(id => !system.getModel(id))).toEqual([SYSTEM_ID.JUMP]);
});

test('the player comes in to the battle screen and both bars, and the server is asked for the rest', () => {
  const game = loadGame();
  const opened: unknown[] = [];
  GameGlobal.messager.addListener(MessageConst.GAME_UI_OPEN, id => opened.push(id), null);
  enter(game);
  expect(opened).toEqual(['BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI']);
  expect(requests()).toEqual([...FIRST_REQUESTS, LAST_REQUEST]);

  // With a guild number on the player, the next entry asks for the guild as well.
  player().unionId = 7;
  enter(game);
  expect(requests()).toEqual([...FIRST_REQUESTS, ...GUILD_REQUESTS, LAST_REQUEST]);
});

test('a reconnect leaves the player on the same screen, and nothing adds up', () => {
  const game = loadGame();
  enter(game);
  GameGlobal.viewer.open('BUILD_VIEW');
  MainScene.setBackground();
  // A snapshot of all that the player would notice: the views, the one on top and the background.
  const screen = () => [
    GameGlobal.viewer.listViews(),
    GameGlobal.viewer.topViewId(),
    MainScene.backgroundImage.source,
  ];
  const before = screen();

  enter(game);
  enter(game);
  expect(screen()).toEqual(before);
  // These are the requests of the last entry alone; a listener added at each entry would show up
  // here as repeated names.
  expect(requests()).toEqual([...FIRST_REQUESTS, LAST_REQUEST]);
  expect(dayTimers()).toHaveLength(1);
});

test('a small game goes on after a reconnect', () => {
  const game = loadGame({}, { MINI_GAME_3_MAIN: Bar });
  enter(game);
  const window = GameGlobal.viewer.open('MINI_GAME_3_MAIN');
  enter(game);
  // The same instance, since a window closed and opened again would have lost the game in
  // progress.
  expect(GameGlobal.viewer.getView('MINI_GAME_3_MAIN')).toBe(window);
});

test('back in the game the player is told of what may have gone down with the connection', () => {
  const game = loadGame();
  enter(game);
  // Gives the number of all tips so far, not of new ones. That is why the third result is still 1:
  // nothing was under way at that loss, and no tip was added.
  const tipsAfterLoss = () => {
    FakeWebSocket.last.end();
    game.connect();
    enter(game);
    game.reply(SC_SERVER_TIME, { time: Date.now() / 1000 });
    return game.tips().length;
  };
  // The server's answer settles what the entry had sent, so the first loss has nothing to report.
  game.reply(SC_SERVER_TIME, { time: Date.now() / 1000 });
  expect(tipsAfterLoss()).toBe(0);
  shopCtrl().buy(1, 1);
  expect(tipsAfterLoss()).toBe(1);
  expect(tipsAfterLoss()).toBe(1);
  GameGlobal.viewer.open('BUILD_VIEW');
  expect(tipsAfterLoss()).toBe(2);
});

test('a new day is noticed once, at midnight', () => {
  const game = loadGame({ now: '2024-05-20T23:59:30' });
  enter(game);
  // The second entry is there on purpose: two day timers would make two checks at midnight.
  enter(game);
  const check = vi.spyOn(carbon(), 'refreshCheck');
  // From 23:59:30 this leads to 23:59:59, and the 2 seconds after it to 00:00:01, so midnight lies
  // between the two checks.
  game.wait(29_000);
  expect(check).not.toHaveBeenCalled();
  game.wait(2000);
  expect(check).toHaveBeenCalledTimes(1);
  expect(dayTimers()).toHaveLength(1);
});

test('after a restart everything begins anew; without one, nothing is there twice', () => {
  const game = loadGame();
  const { platform } = GameGlobal;

  // The connection was lost while the game was loading, and the loading scene runs again.
  const first = playerCtrl();
  new MainEntry();
  // Features that exist are kept. New controllers here would leave the old ones listening beside
  // them.
  expect(playerCtrl()).toBe(first);

  enter(game);
  platform.restart();
  // A restart has to take down both timers and views, or the next entry would add to them.
  expect([dayTimers(), openViews()]).toEqual([[], []]);
  new MainEntry();
  expect(playerCtrl()).not.toBe(first);
  game.connect();
  enter(game);
  expect(requests()).toEqual([...FIRST_REQUESTS, LAST_REQUEST]);
});

test('every window that has a name is there, but for two that nobody has ever asked for', () => {
  loadGame();
  const missing = Object.values(ViewConst.VIEW_ID).filter(id => !(id in MainScene.windows));
  // A name without a class in MainScene.windows is passed over if the viewer knows a layer for it;
  // the two left have neither.
  expect(missing.filter(id => GameGlobal.viewer.getViewLayer(id) === undefined)).toEqual([
    'ZHANLING_TASK_VIEW',
    'HERO_DETAIL_UI',
  ]);
});

test('a mini game that a link promises lies over the main screen', () => {
  const settings = { launchGameId: 6, launchGameMaxLevel: 3 };
  const game = loadGame({ settings }, { MINI_GAME_BOSS_MAIN: class extends Bar {} });
  enter(game);
  // The views are listed by layer and not as they were opened, for MAIN_UI opens before
  // MAIN_BOTTOM_UI. The mini game stands last, above the rest.
  expect(openViews()).toEqual(['BATTLE_UI', 'MAIN_BOTTOM_UI', 'MAIN_UI', 'MINI_GAME_BOSS_MAIN']);
});

test('the heroes of the line-up walk towards the stage that comes next', async () => {
  const game = loadGame();
  // The line-up arrives before the entry, so the battle screen has its heroes from the start.
  game.reply(SC_HERO_FIGHT_LIST, {
    heroes: [52_011, 55_006].map((id, i) => lineupEntry(newHero(i + 1, id), i + 1)),
  });
  enter(game);
  game.reply(SC_DUP_INFO_LIST, {
    battleType: BattleConst.BATTLE_TYPE.Campaign,
    entries: [{ entryId: 31, progress: 0 }],
    finished: false,
  });
  // Figures need their pictures first; before loading ends a hero may have no Armature to find.
  await game.loaded();
  const battle = game.open('BATTLE_UI');
  expect(battle.stageLabelText.text).toBe('第31关');
  const hasFigure = (part: DisplayNode) =>
    part instanceof HeroAnim && part.children.some(child => child instanceof Armature);
  expect(battle.idleMap.heroes.map(hero => hero.children.some(hasFigure))).toEqual([true, true]);
});

test('the painting behind all windows takes no room while the battle screen covers it', () => {
  const game = loadGame();
  enter(game);
  MainScene.setBackground();
  const { backgroundImage: painting } = MainScene;
  expect(painting.isShown).toBe(false);
  // Hiding the battle screen is enough to bring the painting back, with no second call of
  // setBackground.
  GameGlobal.viewer.hide('BATTLE_UI');
  expect(painting.isShown).toBe(true);
});
