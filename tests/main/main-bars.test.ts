/*
 * Drives the top and bottom bars of the main screen with taps, model changes and messages, and
 * checks pages, tabs, red dots, music and windows that open by themselves. Tests enter through
 * enterGame, which fills the models before it runs the main scene. After that a test writes to a
 * model and then either sends the matching message with tell or calls changed and lets frames
 * pass, since the write alone is not what the tests rely on. The small helpers ask the viewer anew
 * at each call, so they hold no view from before a reconnect.
 */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import type { ViewId } from '#core/const/ViewConst';
import {
  activities,
  arena,
  battleCtrl,
  battles,
  carbon,
  chat,
  common,
  heroes,
  house,
  login,
  loginCtrl,
  player,
  recruit,
} from '#core/features';
import { changed } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import type { News, PlainEvent } from '#core/GameMessager';
import type { GameSettings, SdkFunctions } from '#core/HostPage';
import { dotsIn } from '#core/utils/ui/redDot';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst, type MusicId } from '#data/const/AudioConst';
import { BattleConst } from '#data/const/BattleConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { type Button, type Group, Label } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import type { BattleModel } from '#game/model/BattleModel';
import { MainScene } from '#game/scene/MainScene';
import { AlertUI } from '#game/view/alert/AlertUI';
import { MainBottomUI } from '#game/view/main/MainBottomUI';
import { startGame } from '#tests/bench/game';
import { FakeWebSocket } from '#tests/bench/sockets';
import { tell } from '#tests/bench/tell';

const { BUILD, GUILD, MAIN_CITY, RECRUIT: RECRUITING, RED_BAG } = SystemConst.FEATURE_ID;
const { PRO_PLAYER_GOLD, PRO_PLAYER_COIN, PRO_PLAYER_LINGYE, PRO_PLAYER_NAME } = PlayerConst.PROPERTY;
const { Tower, CHAOTIC_BATTLE, Immortal } = BattleConst.BATTLE_TYPE;
const { MUSIC_ID } = AudioConst;
const { CS_GET_SHARE_REWARD } = ServerConst.MESSAGE_ID;
const { Tab } = MainBottomUI;

class Page extends BaseView {
  override hasMask = false;
}
/** Windows that the bars open; some of them may be still to come. */
const PAGES: readonly ViewId[] = [
  ...(['HREO_WIN', 'PACKAGE_WIEW', 'CARBON_WIN', 'UNION_WIN', 'UNION_NEW_VIEW', 'TOWER_VIEW'] as const),
  ...([
    'CHARGE_WIN',
    'RECHARGE_VIP_VIEW',
    'FIRST_CHARGE_WIN',
    'MONTH_CARD_WIN',
    'SPECIAL_GIFT_VIEW',
  ] as const),
  ...(['PERSONAL_NEW_VIEW', 'GUIDE_UTIL_UI', 'GET_REWARDS', 'CHAOTIC_TEAM_CHOOSE_VIEW'] as const),
];

/**
 * What a test may vary. Fields left out give a player at stage 40 with building, guild and city
 * open; screen is copied onto GameGlobal itself.
 */
interface Player {
  settings?: GameSettings;
  sdk?: SdkFunctions;
  features?: readonly FeatureId[];
  stage?: number;
  screen?: Partial<typeof GameGlobal>;
}

/** The role as the server tells it. */
const ROLE = {
  roleId: 900,
  roleName: '云中君',
  level: 30,
  unionId: 0,
  figureKind: 1,
  figureClass: 1,
  resource1001: 9860,
  resource1002: 0,
  resource1004: 0,
  resource1018: 0,
  resource1021: 0,
};

/** The player stands in the main screen. */
function enterGame({
  settings,
  sdk = {},
  features = [BUILD, GUILD, MAIN_CITY],
  stage = 40,
  screen,
}: Player = {}) {
  // The settings of the test are spread last, so a test can still switch showExtraEntries off.
  const game = startGame({
    settings: { showExtraEntries: true, ...settings },
    sdk,
    road: { GameCtrl, LoginCtrl, AlertUI },
  });
  game.reply(ServerConst.MESSAGE_ID.SC_SERVER_TIME, { time: Date.now() / 1000 });
  new MainEntry();
  // Each id gets a subclass of its own, so no two windows share a constructor.
  const pages = PAGES.map(id => [id, class extends Page {}]);
  // The pages come last in the spread and so win over windows of the same name; the rest of the
  // game's windows stay as they are.
  MainScene.windows = { ...MainScene.windows, ...Object.fromEntries(pages) };
  player().fillFromRoleInfo(ROLE as never);
  carbon().getCurrentStageId = () => stage;
  common().setOpenSystems({ ids: [...features] });
  // Insets have to be known before the scene runs, because the bars are first opened there.
  Object.assign(GameGlobal, screen);
  enterScene();
  game.frames();
  return game;
}

/** As at the end of the loading, and after every reconnect. */
const enterScene = () => GameGlobal.director.run(SceneConst.SCENE_ID.MAIN);
/**
 * A window that is hidden but still kept by the viewer counts as not open, just like one that is
 * gone.
 */
const isOpen = (id: ViewId) => Boolean(GameGlobal.viewer.getView(id)?.visible);

/**
 * Throws when the bar is missing, so that a test fails with the name of the view and not on some
 * property of undefined.
 */
function viewOf<Id extends 'MAIN_UI' | 'MAIN_BOTTOM_UI'>(id: Id) {
  const view = GameGlobal.viewer.getView(id);
  if (!view) throw new Error(`${id} is not open`);
  return view;
}
const topBar = () => viewOf('MAIN_UI').contentGrp;
const bottomBar = () => viewOf('MAIN_BOTTOM_UI');
const tabButton = (tab: number) => bottomBar().find(`tabBtn${tab}`) as Button;
/**
 * Gives a list rather than one tab, so that two lit tabs, or none, fail the comparison too.
 */
const chosenTabs = () => Object.values(Tab).filter(tab => tabButton(tab)?.state === 'selected');
const hasDot = (node: Group) => node.children.some(({ name }) => name === 'redDot');
/** The part of the bottom bar that the hand points at, if it does. */
const pointedAt = () => {
  // An anchor counts only if it has a visible child: a hand that is merely hidden does not point.
  // Without one the result is undefined.
  const anchors = Object.values(Tab).map(tab => `tabAnchor${tab}`);
  return anchors.find(name => (bottomBar().find(name) as Group)?.children.some(({ visible }) => visible));
};

// ---- tabs

test.each<[string, number, ViewId, MusicId[], string]>([
  ['hero', Tab.HERO, 'HREO_WIN', [], 'bg_home_png'],
  ['bag', Tab.BAG, 'PACKAGE_WIEW', [], 'bg_quiet_png'],
  ['home', Tab.ABODE, 'BUILD_VIEW', [MUSIC_ID.COMMON], 'bg_quiet_png'],
  ['dungeon', Tab.EXPERIENCE, 'CARBON_WIN', [MUSIC_ID.LILIAN], 'bg_quiet_png'],
  ['guild', Tab.FAIRY_AU, 'UNION_WIN', [MUSIC_ID.GONGHUI], 'bg_quiet_png'],
])('the %s tab puts its page before the battle screen, which goes on', (_, tab, page, music, background) => {
  const game = enterGame();
  // The spy is set after the entry, so music started on the way in is not counted.
  const play = vi.spyOn(GameGlobal.sound, 'playMusic');
  const battle = GameGlobal.viewer.getView('BATTLE_UI');
  expect(chosenTabs()).toEqual([Tab.BATTLE]);

  game.tap(tabButton(tab));
  expect([isOpen('BATTLE_UI'), isOpen(page), chosenTabs()]).toEqual([false, true, [tab]]);
  // An empty music list means that the tab starts no track: on the hero and bag pages whatever was
  // playing goes on.
  expect([play.mock.calls.flat(), MainScene.backgroundImage.source]).toEqual([music, background]);

  game.tap(tabButton(Tab.BATTLE));
  expect([isOpen('BATTLE_UI'), isOpen(page), chosenTabs()]).toEqual([true, false, [Tab.BATTLE]]);
  expect(play.mock.lastCall).toEqual([MUSIC_ID.BATTLE]);
  // The very same view must come back. It was hidden and not closed, so the battle in it keeps its
  // state.
  expect(GameGlobal.viewer.getView('BATTLE_UI')).toBe(battle);
});

test('members of a guild come to its hall', () => {
  const game = enterGame();
  // The guild is joined after the bars have come up, so the tab has to choose its page at the
  // moment of the tap.
  player().unionId = 7;
  game.tap(tabButton(Tab.FAIRY_AU));
  expect([isOpen('UNION_NEW_VIEW'), isOpen('UNION_WIN'), chosenTabs()]).toEqual([
    true,
    false,
    [Tab.FAIRY_AU],
  ]);
});

test('a tab that leads nowhere looks so and says why, and nothing else changes', () => {
  const game = enterGame({ features: [MAIN_CITY] });
  const play = vi.spyOn(GameGlobal.sound, 'playMusic');
  // A tab counts as grey if its button has at least one filter.
  const greyTabs = Object.values(Tab).filter(tab => tabButton(tab)?.filters?.length);
  expect(greyTabs).toEqual([Tab.ABODE, Tab.FAIRY_AU]);

  // Starts from a page other than the battle screen, so that a refused tap which falls back to the
  // battle screen would be noticed.
  game.tap(tabButton(Tab.BAG));
  const background = MainScene.backgroundImage.source;

  game.tap(tabButton(Tab.ABODE));
  // The hero tab is open as a feature; it is this running battle that holds the player back, which
  // gives the second of the two tips.
  arena().inMapBattle = true;
  game.tap(tabButton(Tab.HERO));
  expect(game.tips()).toEqual(['通关第2关开启', '正在讨伐魔神，战斗结束后才能离开']);
  expect([chosenTabs(), isOpen('PACKAGE_WIEW'), play.mock.calls]).toEqual([[Tab.BAG], true, []]);
  expect(MainScene.backgroundImage.source).toBe(background);
});

test.each([Tab.BAG, Tab.FAIRY_AU])('after a reconnect, the page of tab %i still stands', tab => {
  const game = enterGame();
  const page = tab === Tab.BAG ? 'PACKAGE_WIEW' : 'UNION_WIN';
  game.tap(tabButton(tab));
  // Runs the scene again on top of the open page, without breaking the connection. The page, its
  // tab and the hidden battle screen must all outlast that.
  enterScene();
  game.frames();
  expect([isOpen('BATTLE_UI'), isOpen(page), chosenTabs()]).toEqual([false, true, [tab]]);
  game.tap(tabButton(Tab.BATTLE));
  expect([isOpen('BATTLE_UI'), isOpen(page), chosenTabs()]).toEqual([true, false, [Tab.BATTLE]]);
});

test.each([Tab.BAG, Tab.HERO])('a lost connection leads back to the page of tab %i, and says so', tab => {
  const game = enterGame();
  const enter = () => {
    game.reply(ServerConst.MESSAGE_ID.SC_PLAYER_BASE_DATA_END, {});
    game.frames();
  };
  // enterGame ran the scene directly, so the message that ends an entry is sent here once before
  // the connection breaks.
  enter();
  game.tap(tabButton(tab));
  // Nothing is under way.
  game.reply(ServerConst.MESSAGE_ID.SC_SERVER_TIME, { time: Date.now() / 1000 });
  // The order matters: the socket fails, a new one connects, and only the end of the player data
  // brings the game back to the page.
  FakeWebSocket.last.end({ failed: true });
  game.connect();
  enter();
  expect([isOpen(tab === Tab.BAG ? 'PACKAGE_WIEW' : 'HREO_WIN'), chosenTabs()]).toEqual([true, [tab]]);
  expect(game.tips()).toContain('网络曾中断，现已重新连接');
});

test('until the game is back nothing is sent, and a page that the player opens meanwhile stays', () => {
  const game = enterGame();
  // Unlike in the test before, no frames pass here, since the point is what happens between the
  // steps.
  const enter = () => game.reply(ServerConst.MESSAGE_ID.SC_PLAYER_BASE_DATA_END, {});
  const ask = () => GameGlobal.socket.send(CS_GET_SHARE_REWARD, { reward_id: 0 });
  loginCtrl().enterGame();
  enter();
  FakeWebSocket.last.end();
  game.connect();
  // The socket is connected again, but the player data has not ended yet. Pages can be opened in
  // this gap, while requests are refused with a tip.
  game.tap(tabButton(Tab.BAG));
  ask();
  expect(game.sent(CS_GET_SHARE_REWARD)).toEqual([]);
  expect(game.tips()).toEqual(['正在重新连接，请稍后再试']);
  loginCtrl().enterGame();
  enter();
  game.frames();
  expect([isOpen('PACKAGE_WIEW'), chosenTabs()]).toEqual([true, [Tab.BAG]]);
  ask();
  // Exactly one request: the one refused earlier was dropped, not kept back to be sent once the
  // game is there.
  expect(game.sent(CS_GET_SHARE_REWARD)).toHaveLength(1);
});

test.each<[number, ViewId, boolean]>([
  [Tab.HERO, 'HREO_WIN', true],
  [Tab.EXPERIENCE, 'CARBON_WIN', true],
  [Tab.BAG, 'PACKAGE_WIEW', false],
])('a second tap on tab %i begins its page anew or not', (tab, id, renewed) => {
  const game = enterGame();
  game.tap(tabButton(tab));
  const page = GameGlobal.viewer.getView(id);
  // A second window lies over the page, so the second tap has something to clear away. It closes
  // for all three tabs, whether or not the page below is made anew.
  GameGlobal.viewer.open('TOWER_VIEW');
  game.tap(tabButton(tab));
  expect([isOpen(id), isOpen('TOWER_VIEW')]).toEqual([true, false]);
  // Compares the instances, as a renewed page is just as open as the old one.
  expect(GameGlobal.viewer.getView(id) !== page).toBe(renewed);
});

// ---- battles

test.each<[string, number, Partial<BattleModel>, ViewId | null, [isShown: boolean, current: ViewId]]>([
  ['a battle', Tower, {}, null, [true, 'BATTLE_UI']],
  ['a battle that is no page of its own', Immortal, {}, null, [true, 'CARBON_WIN']],
  ['the next floor of the tower', Tower, { towerAutoContinue: true }, 'TOWER_VIEW', [true, 'BATTLE_UI']],
  ['the next floor of a tower left behind', Tower, { towerAutoContinue: true }, null, [false, 'CARBON_WIN']],
  ['the second half of one', CHAOTIC_BATTLE, { chaoticSecondPhase: true }, null, [false, 'CARBON_WIN']],
])('%s takes the screen or not', (_, type, battle, window, expected) => {
  const game = enterGame();
  game.tap(tabButton(Tab.EXPERIENCE));
  Object.assign(battles(), battle);
  // The next floor of the tower takes the screen only if TOWER_VIEW is among the windows to
  // reopen. With null there is no such list, and the player stays at CARBON_WIN.
  battleCtrl().reopenWindows = window && ['CARBON_WIN', window];
  tell(MessageConst.SHOW_BATTLE_UI, { type });
  // The two values can differ: an Immortal battle is shown, yet the bottom bar still takes
  // CARBON_WIN for its main page.
  expect([isOpen('BATTLE_UI'), bottomBar().currentMain]).toEqual(expected);
});

test('after a battle its windows come back, unless the player has gone elsewhere', () => {
  const game = enterGame();

  const { viewer } = GameGlobal;
  const fight = () => {
    game.tap(tabButton(Tab.EXPERIENCE));
    viewer.open('TOWER_VIEW');
    const windows: ViewId[] = ['CARBON_WIN', 'TOWER_VIEW'];
    battleCtrl().reopenWindows = windows;
    // The windows are hidden and not closed, which leaves them in the viewer for the time of the
    // battle.
    for (const id of windows) viewer.hide(id);
    tell(MessageConst.SHOW_BATTLE_UI, { type: Tower });
  };
  fight();
  expect([isOpen('BATTLE_UI'), isOpen('CARBON_WIN')]).toEqual([true, false]);
  battleCtrl().flushReopenWindows();
  expect([isOpen('BATTLE_UI'), isOpen('CARBON_WIN'), isOpen('TOWER_VIEW')]).toEqual([false, true, true]);
  // Not only the windows return: the bottom bar must also go back to the dungeon page and light
  // its tab.
  expect([bottomBar().currentMain, chosenTabs()]).toEqual(['CARBON_WIN', [Tab.EXPERIENCE]]);

  fight();
  game.tap(tabButton(Tab.BAG));
  battleCtrl().flushReopenWindows();
  // Undefined and not just invisible: once the player has chosen the bag, the hidden dungeon page
  // is given up for good.
  expect([isOpen('PACKAGE_WIEW'), viewer.getView('CARBON_WIN')]).toEqual([true, undefined]);
});

// ---- guided tasks

test('new players are led back to the battle screen', () => {
  const game = enterGame({ stage: 1 });
  game.tap(tabButton(Tab.HERO));
  expect(pointedAt()).toBe('tabAnchor0');
  game.tap(tabButton(Tab.BATTLE));
  // Back on the battle screen the hand has done its work and must be gone from all anchors.
  expect(pointedAt()).toBeUndefined();
});

// ---- what waits

test('the dungeon tab tells of what waits there from level 21 on', () => {
  enterGame();
  // There is a notice all the time, so the level alone decides about the dot.
  Object.assign(player(), { level: 20, hasCloudNotice: () => true });
  const dotAt = (level: number) => {
    player().level = level;
    tell(MessageConst.CARBON_CHECK_SHINE);
    return hasDot(tabButton(Tab.EXPERIENCE));
  };
  // The third value goes back to level 20, which shows that the dot is also taken away and not
  // only added.
  expect([dotAt(20), dotAt(21), dotAt(20)]).toEqual([false, true, false]);
});

test('the home tab tells of free recruits and of garrison places', () => {
  const game = enterGame({ features: [BUILD, RECRUITING] });
  const dot = () => {
    // Nothing is told by a message here. The dot is worked out again after changed, in the frames
    // that follow.
    changed();
    game.frames();
    return hasDot(tabButton(Tab.ABODE));
  };
  expect(dot()).toBe(true);
  // Five draws used up leave nothing free, and the dot goes. The empty garrison slot then brings
  // it back alone, so either reason is enough.
  recruit().freeDrawsUsed = 5;
  expect(dot()).toBe(false);
  house().hasEmptyGarrisonSlot = () => true;
  expect(dot()).toBe(true);
});

test('a red envelope shows until it is grabbed, its time is over, or a fight begins', () => {
  const game = enterGame({ features: [RED_BAG] });
  const { envelopeButton } = bottomBar();
  const now = Date.now() / 1000;
  const shows = (state: number, expireTime: number) => {
    chat().redEnvelopesByKind = { 1: { kind: 1, envelopes: [{ state, expireTime } as never] } };
    tell(MessageConst.REDBAG_DATA_CHANGE);
    return envelopeButton.visible;
  };
  // State 1 is hidden although a minute is left; state 0 is hidden when it ran out a second ago;
  // state 0 with a minute left is shown.
  expect([shows(1, now + 60), shows(0, now - 1), shows(0, now + 60)]).toEqual([false, false, true]);
  game.tap(envelopeButton);
  expect(GameGlobal.viewer.getView('REDBAG_POP')).toBeDefined();
  // It would cover fighters.
  battles().isIdleBattle = false;
  expect(shows(0, now + 60)).toBe(false);
  // The fight is over again, so in the last check it is only the closed feature that hides the
  // envelope.
  battles().isIdleBattle = true;
  common().setOpenSystems({ ids: [] });
  expect(shows(0, now + 60)).toBe(false);
});

// ---- the top bar

test('long names get smaller, and come back to their size', () => {
  enterGame();
  const { nameLbl } = topBar();
  // Width times scale is what the player sees; the width of the label alone does not tell of the
  // shrinking.
  const shownWidth = (name: string) => {
    player().roleName = name;
    tell(MessageConst.PLAYER_DATA_CHANGE, PRO_PLAYER_NAME);
    return nameLbl.width * nameLbl.scaleX;
  };
  expect(nameLbl.text).toBe('云中君 角色30级');
  // The long name is set twice, because a second change must not shrink a label that is already
  // small. Both times it fills the 218 that are free.
  for (let i = 0; i < 2; i++) expect(shownWidth('名字最长的一位道友在此也')).toBeCloseTo(218);
  expect([shownWidth('云') < 218, nameLbl.scaleX]).toEqual([true, 1]);
});

test('a currency that changes is worth a look, one that does not is left alone', () => {
  const game = enterGame();
  const { jadePurse, coinPurse, waterLbl } = topBar();
  // Without by, the listener hears that a property changed but not by how much.
  const change = (property: number, amounts: object, by?: number) => {
    Object.assign(player(), amounts);
    tell(MessageConst.PLAYER_DATA_CHANGE, property, by);
  };
  // Finds the floating amounts by their sign: labels directly in the top bar whose text starts
  // with + or -.
  const floating = () =>
    topBar().children.flatMap(node => (node instanceof Label && /^[+-]/.test(node.text) ? [node.text] : []));
  // The amount is the same and the difference is 0, so the purse must neither grow nor float a
  // number.
  change(PRO_PLAYER_GOLD, {}, 0);
  expect([jadePurse.countLbl.text, jadePurse.countLbl.scaleX]).toEqual(['9860', 1]);
  change(PRO_PLAYER_LINGYE, { resource1021: 123_456_789_012 });
  // 123456789012 divided by 10^8 is 1234.56789, shown with two decimals. The label keeps its
  // scale, as no difference was given.
  expect([waterLbl.text, waterLbl.scaleX]).toEqual(['1234.57亿', 1]);

  change(PRO_PLAYER_GOLD, { resource1001: 123_456 }, -20);
  change(PRO_PLAYER_COIN, { resource1002: 30_000 }, 5000);
  // 123456 is 12.3456 times ten thousand and becomes 12.35万, while 30000 is still written out in
  // full.
  expect([jadePurse.countLbl.text, coinPurse.countLbl.text]).toEqual(['12.35万', '30000']);
  // Both changes run side by side. After 300 ms the purse is near its largest, after 650 ms it has
  // its size back while the numbers still float, and after 1250 ms they are gone.
  game.wait(300);
  expect(jadePurse.countLbl.scaleX).toBeCloseTo(1.4, 1);
  game.wait(350);
  expect([floating(), coinPurse.countLbl.scaleX]).toEqual([['-20', '+5000'], 1]);
  game.wait(600);
  expect(floating()).toEqual([]);
});

test.each<[string, readonly ViewId[], string, GameSettings?]>([
  ['the battle screen', [], 'battle'],
  ['the bag', ['PACKAGE_WIEW'], 'page'],
  ['the home base', ['BUILD_VIEW'], 'home'],
  ['the guild', ['UNION_WIN'], 'guild'],
  ['a profile over the guild', ['UNION_WIN', 'PERSONAL_NEW_VIEW'], 'guild'],
  ['the tower over the guild', ['UNION_WIN', 'TOWER_VIEW'], 'battle'],
  ['rewards over the home base', ['BUILD_VIEW', 'GET_REWARDS'], 'home'],
  ['an app under review', [], 'page', { restricted: true, restrictBattleView: true }],
])('the look of the top bar follows %s', (_, windows, look, settings = {}) => {
  enterGame({ settings });
  // Opened in this order, so the last window lies on top. A profile or rewards leave the look to
  // the page below, while the tower brings its own.
  for (const id of windows) GameGlobal.viewer.open(id);
  expect(viewOf('MAIN_UI').state).toBe(look);
});

test.each<[GameSettings, boolean]>([
  [{}, true],
  [{ showExtraEntries: false }, false],
  [{ simpleMode: true }, true],
  [{ simpleMode: true, restricted: true }, false],
  [{ appMode: true, versionThreshold: 41 }, false],
  [{ appMode: true, versionThreshold: 40 }, true],
])('with %o, jade can be bought: %s', (settings, possible) => {
  // The player stands at stage 40, which is what versionThreshold is held against: 41 is not
  // reached yet and hides the button, 40 is and shows it.
  const game = enterGame({ settings });
  const { jadePurse } = topBar();
  expect(jadePurse.addBtn.visible).toBe(possible);
  // A point of the purse and not the button itself, so that the tap also lands when the button is
  // hidden and must then do nothing.
  const { x, y } = jadePurse.toStage(100, 24);
  game.tapAt(x, y);
  expect(isOpen('RECHARGE_VIP_VIEW')).toBe(possible);
  GameGlobal.viewer.close('RECHARGE_VIP_VIEW');
  // Over the bag the same tap leads to CHARGE_WIN, where on the battle screen it opened
  // RECHARGE_VIP_VIEW.
  GameGlobal.viewer.open('PACKAGE_WIEW');
  game.tapAt(x, y);
  expect(isOpen('CHARGE_WIN')).toBe(possible);
});

test('the players’ group stands below the name, and a tap hands its number to the host', () => {
  const onIdTap = vi.fn();
  const game = enterGame({ sdk: { onIdTap } });
  const { noticeBtn } = topBar();
  expect(noticeBtn.visible).toBe(false);
  login().setNotices({ title: '公告', notice: '…', number: '一群 86 二群 42' });
  // The scene runs twice, as after a reconnect, and the notice must still be there once and call
  // the host once per tap.
  enterScene();
  enterScene();
  game.frames();
  game.tap(noticeBtn);
  // The host gets the digits alone, run together: 86 and 42 become 8642.
  expect([noticeBtn.noticeLbl.text, onIdTap.mock.calls]).toEqual(['一群 86 二群 42', [['8642']]]);

  // Hiding the notice also empties its text, so nothing of the old one is left behind.
  GameGlobal.settings.hideMainNotice = true;
  enterScene();
  expect([noticeBtn.visible, noticeBtn.noticeLbl.text]).toEqual([false, '']);
});

test('the head opens the profile, and tells of a new look until then', () => {
  const game = enterGame();
  const { head } = topBar();
  expect(head.headImg.source).toBe('icon_52011_png');
  // The face model names the icon, 52021 giving icon_52021_png, and look part 70003 gives frame 3.
  Object.assign(heroes(), { faceModelId: 52021, lookPartId: 70_003 });
  tell(MessageConst.HEAD_CHANGE);
  // The two messages do different work: HEAD_CHANGE renews the pictures, HEAD_RED raises the dot.
  tell(MessageConst.HEAD_RED);
  expect([head.headImg.source, head.frameImg.source, hasDot(head)]).toEqual([
    'icon_52021_png',
    'img_head_frame_3_png',
    true,
  ]);
  game.tap(head);
  expect([isOpen('PERSONAL_NEW_VIEW'), hasDot(head)]).toEqual([true, false]);
});

test('a red dot at the heroes, while a visit is worth it', () => {
  const game = enterGame();
  vi.spyOn(heroes(), 'hasHeroTabRedDot').mockReturnValue(true);
  changed();
  game.frames();
  // The comparison is with a list of one, so a second dot on the same tab would fail as well.
  expect(dotsIn(tabButton(Tab.HERO)).map(({ source }) => source)).toEqual([ArtConst.RED_DOT]);
});

// ---- news of the game

const CALM = 10_000;

test.each<[string, PlainEvent, ViewId, number]>([
  ['first charge', MessageConst.AUTO_FIRST_RECHARGE, 'FIRST_CHARGE_WIN', 1000],
  ['month card', MessageConst.AUTO_MONTH_CARD, 'MONTH_CARD_WIN', 3000],
])('the offer of the %s opens by itself, but never over the login', (_, event, window, pause) => {
  const game = enterGame();
  tell(event);
  // The checks lie 100 ms before and 100 ms after the pause, which pins down the moment of
  // opening.
  game.wait(pause - 100);
  expect(isOpen(window)).toBe(false);
  game.wait(200);
  expect(isOpen(window)).toBe(true);

  GameGlobal.viewer.close(window);
  tell(event);
  // The restart comes while the offer is still waiting. Its pause must not run on and open the
  // window over the login.
  GameGlobal.platform.restart();
  game.wait(2 * CALM);
  expect(isOpen(window)).toBe(false);
});

test('while offers are hidden, the first one does not open by itself', () => {
  // The player's stage 40 is below the threshold of 41, the same case in which jade cannot be
  // bought.
  const game = enterGame({ settings: { appMode: true, versionThreshold: 41 } });
  tell(MessageConst.AUTO_FIRST_RECHARGE);
  game.wait(CALM);
  expect(isOpen('FIRST_CHARGE_WIN')).toBe(false);
});

test('windows that open by themselves do so one after the other', () => {
  const game = enterGame();
  const ids: ViewId[] = ['SIGN_VIEW', 'MONTH_CARD_WIN', 'FIRST_CHARGE_WIN'];
  for (const id of ids) tell(MessageConst.AUTO_POPUP_FUNC, () => void GameGlobal.viewer.open(id));
  // Each round waits, notes all that is open and closes it. If windows came together, the first
  // round would list several; if they did not wait for the close, the later ones would.
  const opened = ids.map(() => {
    game.wait(2000);
    const open = ids.filter(isOpen);
    for (const id of open) GameGlobal.viewer.close(id, true);
    return open;
  });
  expect(opened).toEqual(ids.map(id => [id]));
});

test.each<
  [string, number, News<'AUTO_SPECIAL_GIFT'>, boolean, GameSettings, [opens: boolean, waiting: number[]]]
>([
  ['opens', 1, [7], false, {}, [true, []]],
  ['waits for the end of the tutorial', 1, [7], true, {}, [false, [7]]],
  ['waits for other windows to close', 2, [7], false, {}, [false, [7]]],
  ['opens when it has waited', 2, [7, true], false, {}, [true, []]],
  ['is the last one that was offered', 2, [], false, {}, [false, [9]]],
  ['stays away', 0, [7], false, {}, [false, []]],
  ['does not exist without activities', 1, [7], false, { hideActivities: true }, [false, []]],
])('a special gift %s', (_, popupMode, news, inTutorial, settings, [opens, waiting]) => {
  const game = enterGame({ settings });
  // Both gifts get the same popupMode, so the row decides the outcome whichever gift is meant.
  GameGlobal.config.merge({ POPUP_GIFT_FIG: { 7: { popupMode }, 9: { popupMode } } });
  player().specialGiftId = 9;
  if (inTutorial) GameGlobal.viewer.open('GUIDE_UTIL_UI');
  // The news is a gift id and, if it has waited already, true. With no id the gift is taken from
  // the player, which is why that row ends with 9 waiting.
  tell(MessageConst.AUTO_SPECIAL_GIFT, ...news);
  game.wait(CALM + 2000);
  // Waiting and staying away both leave the window shut; the list of pending gifts tells them
  // apart.
  expect([isOpen('SPECIAL_GIFT_VIEW'), activities().pendingGiftNotices]).toEqual([opens, waiting]);
});

test('a level with a story tells it', () => {
  enterGame();
  const stories: unknown[] = [];
  class Story extends Page {
    playLevelStory(level: number): void {
      stories.push(level);
    }
  }
  GameGlobal.viewer.register('BATTLE_DIALOG_UI', Story);
  GameGlobal.config.merge({ LEVEL_EXP_FIG: { 30: { levelStory1: '…' }, 31: { levelStory2: '…' } } });
  // Without a level the message means the level of the player, 30. The next one names 31 itself.
  // The last names 31 again for figureKind 2 and adds no story.
  tell(MessageConst.PLAYER_LEVEL_CHANGE);
  tell(MessageConst.PLAYER_LEVEL_CHANGE, 31);
  player().figureKind = 2;
  tell(MessageConst.PLAYER_LEVEL_CHANGE, 31);
  expect(stories).toEqual([30, 31]);
});

test('who lacks jade is asked whether to buy some', () => {
  const game = enterGame();
  tell(MessageConst.NOT_ENOUGH_MOENY);
  game.frames();
  const alert = GameGlobal.viewer.getView('ALERT_UI');
  // Without this the test would stop at a button of undefined, and the reason would be harder to
  // see.
  if (!alert) throw new Error('Nobody asked');
  game.tap(alert.confirmBtn);
  expect(isOpen('CHARGE_WIN')).toBe(true);
});

// ---- screens

test.each<[string, Partial<typeof GameGlobal>, [head: number, tabs: number, envelope: number]]>([
  ['a plain phone', {}, [14, 1188, 975]],
  ['a phone with a notch', { hasTopInset: true, topInset: 60 }, [74, 1168, 955]],
  ['a phone with a bar at its foot', { hasBottomInset: true, bottomInset: 50 }, [14, 1138, 925]],
])('on %s the bars keep clear of the edges', (_, screen, places) => {
  const game = enterGame({ screen });
  const parts = [topBar().head, tabButton(Tab.BATTLE), bottomBar().envelopeButton];
  // A notch of 60 moves the head from 14 to 74, and it also lifts the tabs and the envelope by 20.
  // A foot bar of 50 lifts those two by 50, from 1188 to 1138 and from 975 to 925, and leaves the
  // head alone.
  expect(parts.map(part => part.toStage().y)).toEqual(places);
  // The foot of the screen belongs to the tabs, not to what lies behind.
  game.tapAt(200, 1330);
  expect(chosenTabs()).toEqual([Tab.HERO]);
});
