/*
 * Plays the game in a test bench and checks where jumps between its windows lead, and what the
 * guiding hand points at on the way. A test begins with `play`, which starts a game and swaps in
 * an empty `asked` list; then it triggers a jump and compares `asked`, the open views or the tips.
 * `Place` and its subclasses take the role of the target windows and write into that shared list,
 * while tests that need the real windows pass `windows` instead. The tests of guided steps let
 * time run with `game.wait` before they look, and read the hand through `pointed` or the
 * controller's last step.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, carbon, house, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { WindowClasses } from '#core/GameViewer';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ShopId } from '#data/const/shops';
import { universe } from '#data/messages/arena/universe';
import { battle } from '#data/messages/main/battle';
import type { RowOf } from '#data/tables/Tables';
import { Button, type DisplayNode } from '#engine';
import { jumpTargets } from '#game/ctrl/jump/jumpTargets';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { tabs as HERO_PAGE } from '#game/model/hero/tabs';
import { windows } from '#tests/bench/gameWindows';
import { type PlayOptions, startPlay } from '#tests/bench/play';
import { fingertip } from '#tests/players/fingertip';
import { blank } from '#tests/records/blank';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const { TYPE } = JumpConst;
const { FEATURE_ID: F } = SystemConst;

const types = Object.values(TYPE);
/**
 * The default for `open` in `play`, so no feature gate refuses a jump unless a test passes its own
 * list.
 */
const EVERYTHING: readonly FeatureId[] = Object.values(F);

/**
 * Gives the ids in the viewer's own order, so comparing two results with toEqual also notices
 * windows that have changed places.
 */
const openViews = () => GameGlobal.viewer.listViews().map(({ viewId }) => viewId);

/** What jumps have asked of windows, and with which arguments these were opened. */
let asked: unknown[][] = [];

/** Stands for a window that jumps lead to. */
class Place extends BaseView {
  /**
   * Off by default; the test of the rewards turns it on for both of its windows.
   */
  override hasMask = false;
  /**
   * An opening is recorded as the view's id followed by all its arguments, such as ['SHOP_WIN',
   * 24]. If every argument is 0, null, undefined or otherwise falsy, the opening leaves no trace
   * in `asked`.
   */
  override onOpen(...args: unknown[]): void {
    // Pages that a tab shows are asked for nothing in particular.
    if (args.some(Boolean)) asked.push([this.viewId, ...args]);
  }
}
/**
 * A jump may call one of these methods on the window it has opened. An operation that is missing
 * here gets no recording version on `Place`, so a new kind of jump may need its method added to
 * the list.
 */
const OPERATIONS = [
  'selectHeroAt',
  'selectPage',
  'openEquipWindow',
  'openSoulWindowAt',
  'openTalismanPageAt',
  'openFateStarPageAt',
  'openArtifactWindowAt',
  'openMountWindowAt',
  'openAwakeningWindowAt',
  'openUpgradeWindow',
  'openMakeWindow',
  'openUniverseEntry',
  'openChaoticEntry',
  'openBuildView',
  'openSkillView',
  'enterBuilding',
  'jumpTo',
];
// The functions go on the prototype, so every subclass of `Place` inherits them. They read the
// variable `asked` at the time of the call, which is why `play` may replace the array. A record
// holds the operation's name but not the window on which it was called.
for (const operation of OPERATIONS) {
  Object.assign(Place.prototype, { [operation]: (...args: unknown[]) => asked.push([operation, ...args]) });
}

/** The main screen is the real one. */
const REAL: readonly ViewId[] = ['BATTLE_UI', 'MAIN_BOTTOM_UI'];
/**
 * Several jumps may share one window; such duplicates do no harm, since `Object.fromEntries` below
 * keeps one entry for each id. The ids after the spread are added by name, so they are there
 * whether or not a jump has them as its target.
 */
const PLACES: readonly ViewId[] = [
  ...types.map(type => jumpTargets[type].window),
  'HREO_WIN',
  'CARBON_WIN',
  'UNION_WIN',
  'UNION_NEW_VIEW',
  'ARENA_MAIN_VIEW',
  'ITEM_FROM',
  'BUILD_WORKSHOP_VIEW',
  'UNIVERSE_OPEN_VIEW',
];
const places: WindowClasses = Object.fromEntries(
  PLACES.filter(id => !REAL.includes(id)).map(id => [id, class extends Place {}]),
);

/**
 * The options are spread last, so a test's own `open` or `windows` replaces the default entirely
 * instead of being merged with it. That is why tests that swap single windows spread `places`
 * themselves. `asked` is renewed after the start, so nothing that opens while the game starts is
 * counted.
 */
function play(options: PlayOptions = {}) {
  const game = startPlay({ open: EVERYTHING, windows: places, ...options });
  asked = [];
  return game;
}

test.each(Object.entries(TYPE))('%s leads to its place', (_, type) => {
  const { window } = jumpTargets[type];
  // Only the two guild windows are tried as a member of guild 3. With every other window the role
  // has unionId 0, so those jumps have to work without a guild.
  const isForMembers = window === 'UNION_BUILD_VIEW' || window === 'UNION_SKILL_VIEW';
  const game = play({ role: { unionId: isForMembers ? 3 : 0 } });
  // Somebody who can awaken.
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: [lineupEntry(newHero(2, 55_006), 2)] });
  carbon().universeState = 1;
  // Without a world map this jump is refused with a tip, as a case further down expects, so it
  // gets one before the jump is tried.
  if (type === TYPE.DEVIL_COMES) arena().mapInfo = blank(universe.SC_UNIVERSE_DATA, { mapId: 1 });
  // Opened beforehand so that there is a window which the successful jump has to close.
  GameGlobal.viewer.open('ITEM_FROM', 1001);
  expect(jumpCtrl().jumpToSystem(type)).toBe(true);
  expect(openViews()).not.toContain('ITEM_FROM');
  // Some windows open the last one themselves.
  if (asked.length === 0) expect(openViews()).toContain(window);
});

// The expected list is complete and in order: the hero is selected before the page. The parameter
// is a string that counts heroes from 0, so '2' is the third hero and gives selectHeroAt 2,
// whereas openEquipWindow counts from 1 and gets 3. Without a parameter, some jumps leave the
// chosen hero alone and others take hero 0. Mind the crossed names: HERO_UPSTAR opens the page
// ADVANCE, and HERO_ADVANCE opens UPSTAR.
test.each<[name: string, type: JumpType, param: string | undefined, expected: unknown[][]]>([
  ['the third hero', TYPE.HERO, '2', [['selectHeroAt', 2]]],
  ['whichever hero was chosen', TYPE.HERO, undefined, []],
  [
    'the stars of the second hero',
    TYPE.HERO_UPSTAR,
    '1',
    [
      ['selectHeroAt', 1],
      ['selectPage', HERO_PAGE.ADVANCE],
    ],
  ],
  [
    'the breaks of whichever hero was chosen',
    TYPE.HERO_ADVANCE,
    undefined,
    [['selectPage', HERO_PAGE.UPSTAR]],
  ],
  [
    'what makes the first hero special',
    TYPE.HERO_SPECIALIZATION,
    undefined,
    [
      ['selectHeroAt', 0],
      ['selectPage', HERO_PAGE.ADVANCE],
    ],
  ],
  [
    'the equipment of the third hero',
    TYPE.EQUIP_UPGRADE,
    '2',
    [
      ['selectHeroAt', 2],
      ['openEquipWindow', 3, null, 1],
    ],
  ],
  ['its gems', TYPE.EQUIP_GEM, '2', [['openEquipWindow', 3, null, 3]]],
  ['the talismans of the first hero', TYPE.HERO_ORNAMENT, undefined, [['openTalismanPageAt', 0]]],
  ['a shop', TYPE.SHOP_JINGPO, undefined, [['SHOP_WIN', 24]]],
  ['a workshop', TYPE.LIANJIN_MAKE, undefined, [['openMakeWindow', 1]]],
  ['the study in it', TYPE.LIANJIN, undefined, [['openUpgradeWindow', 1]]],
  ['the study in the other workshop', TYPE.WORKSHOP, undefined, [['openUpgradeWindow', 2]]],
  ['a treasure find', TYPE.ARTIFACT_FIND, undefined, [['LOOKING_VIEW', ActivityConst.KIND.LOOKING_SHENQI]]],
])('a jump to %s', (_, type, param, expected) => {
  play();
  jumpCtrl().jumpToSystem(type, '', param);
  expect(asked).toEqual(expected);
});

// Each case takes away just what its jump needs. An `open` list replaces the full set of features,
// so { open: [F.SHOP] } leaves the shop itself open while the features its goods wait for stay
// closed. Level 19 is the last one below the 20 that the tip names. The fifth element is a shop
// id, which only one case needs.
test.each<[why: string, type: JumpType, options: PlayOptions, tips: string[], shop?: ShopId]>([
  ['its feature is closed', TYPE.TOWER, { open: [] }, ['通关第12关开启']],
  ['the shop waits for a feature', TYPE.SHOP, { open: [F.SHOP] }, ['开服第13天开启'], 31],
  ['such a shop has a jump of its own', TYPE.SHOP_DEVIL, { open: [F.SHOP] }, ['开服第22天开启']],
  ['the building is locked', TYPE.TECHNOLOGY, { role: { level: 19 } }, ['角色20级开启']],
  ['there is no such find yet', TYPE.SECRET_FIND, { open: [F.LOOKING] }, ['角色达到40级开启']],
  ['the tab is closed', TYPE.TOWER, { open: [F.TOWER] }, ['通关第12关开启']],
  ['the player is in no guild', TYPE.ASSOCIATION_TACTICAL, {}, ['你尚未加入仙盟']],
  ['the player is on no world map', TYPE.DEVIL_COMES, {}, ['请先进入天界地图']],
  ['the heroes have no mounts yet', TYPE.HERO_MOUNT, { open: [] }, ['通关第100关开启']],
])('nothing moves when %s', (_, type, options, tips, shop) => {
  const game = play(options);
  GameGlobal.viewer.open('ITEM_FROM', 1001);
  // Taken with ITEM_FROM open, since a refused jump must leave that window where it is, unlike a
  // successful one.
  const before = openViews();
  // With false as its second argument the question has to stay silent. It is asked before the jump
  // because tips add up: the list must still be empty here, and afterwards hold the one tip that
  // the jump itself gave.
  expect(jumpCtrl().canJumpToSystem(type, false, shop)).toBe(false);
  expect(game.tips()).toEqual([]);
  expect(jumpCtrl().jumpToSystem(type, '', undefined, shop)).toBe(false);
  expect([openViews(), game.tips()]).toEqual([before, tips]);
});

test('other invaders of the universe need no world map', () => {
  play();
  jumpCtrl().jumpToSystem(TYPE.DEVIL_PALACE);
  expect(asked).toEqual([['openUniverseEntry']]);
});

test.each<[page: ViewId, type: JumpType, place: ViewId]>([
  ['BUILD_GONGFA_UI', TYPE.CAMPAIGN, 'BATTLE_UI'],
  ['BUILD_GONGFA_UI', TYPE.BUILD, 'BUILD_VIEW'],
  ['BUILD_GONGFA_UI', TYPE.ENTER_BATTLE, 'BATTLE_UI'],
  ['ARENA_CROSS_WAR_VIEW', TYPE.BAG, 'PACKAGE_WIEW'],
  ['UNION_SKILL_VIEW', TYPE.DAILY, 'CARBON_DAILY'],
])('%s does not stay over the place where jump %i leads', (page, type, place) => {
  // The real windows are needed here, since the test is about which of them cover each other.
  // Guild 3 lets the guild's page be opened.
  play({ windows, role: { unionId: 3 } });
  const { viewer } = GameGlobal;
  // The base goes beneath the page first, so a jump to BATTLE_UI has to change the main window as
  // well, whereas the jump to BUILD only has to clear away the page.
  viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('BUILD_VIEW');
  viewer.open(page);
  jumpCtrl().jumpToSystem(type);
  expect(openViews()).not.toContain(page);
  // Being open is not enough: the place must not be hidden beneath another window either.
  expect(viewer.isHidden(place)).toBe(false);
});

test('things name the places where they are found, and those that are open come first', () => {
  play({ open: [F.BUILD, F.SHOP] });
  // Taken off the controller like this, both methods lose their `this`. It has to be handed back
  // each time, as the second argument of `map` or through `call`.
  const { jumpById, canJumpById } = jumpCtrl();
  const [tower, recruit, unknown] = [TYPE.TOWER, TYPE.RECRUIT, 4711];
  // The tower is refused because only F.BUILD and F.SHOP are open. The id 4711 counts as possible
  // here, yet `jumpById` returns false for it below, so a true answer does not promise that the
  // jump will succeed.
  expect([tower, recruit, unknown].map(canJumpById, jumpCtrl())).toEqual([false, true, true]);
  expect(jumpById.call(jumpCtrl(), unknown)).toBe(false);
  expect(jumpById.call(jumpCtrl(), recruit)).toBe(true);
  expect(openViews()).toContain('RECRUIT_VIEW');
});

test('every closed place says what it waits for', () => {
  const game = play({ open: [] });
  // Called with the type alone, the question gives a tip when it refuses. A type is silent if it
  // refuses and the number of tips has not grown; types that are allowed even with no feature open
  // do not count. Collecting them in a list makes a failure name all of them at once.
  const silent = types.filter(type => {
    const before = game.tips().length;
    return !jumpCtrl().canJumpToSystem(type) && game.tips().length === before;
  });
  expect(silent).toEqual([]);
});

// ---- guided steps

test('a guided jump points at the tab, then at the page that the task asks for', () => {
  const game = play();
  const jump = jumpCtrl();
  // A function rather than a value, so the tab is looked up at the moment of the check.
  const hand = () => GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.find('tabAnchor1');
  // The 3 is kept for later: the first step is only the tab, and the number comes back as `param`
  // of the step at 'pageBar' once the hero window is open.
  jump.startGuidedJump(TYPE.HERO_UPSTAR, 3, 'BATTLE_UI');
  expect([jump.lastStepItem(), jump.lastStepView()]).toEqual(['tabAnchor1', 'MAIN_BOTTOM_UI']);
  expect(hand()).toBeDefined();
  game.wait(500);
  // Other windows leave the next step waiting.
  GameGlobal.viewer.open('RECRUIT_VIEW');
  expect(jump.lastStepEntry()?.item).toBe('tabAnchor1');
  GameGlobal.viewer.open('HREO_WIN');
  expect(jump.lastStepEntry()).toMatchObject({ view: 'HREO_WIN', item: 'pageBar', param: 3 });
});

test('the way back to the first task begins where the player is', () => {
  // The way back looks for a child by the name closeBtn, so this window needs one; a plain `Place`
  // has no children of its own.
  class Mine extends Place {
    constructor() {
      super();
      this.addChild(Object.assign(new Button(), { name: 'closeBtn' }));
    }
  }
  const game = play({ windows: { ...places, BUILD_MAIN_MINE: Mine } });
  const jump = jumpCtrl();
  // On the battle screen its tab needs no pointer.
  jump.queueMainSteps();
  expect(jump.lastStepItem()).toBe('tabAnchor0');

  // The remembered step is tabAnchor0 already, and the next round expects the same name. Without
  // clearing it, that check could pass on what the first round left behind.
  jump.resetLastStepItem();
  jump.jumpToSystem(TYPE.BUILD);
  jump.queueMainSteps();
  expect(jump.lastStepEntry()?.item).toBe('tabAnchor0');
  // Choosing the tab completes the waiting step, and the next one follows without another call of
  // `queueMainSteps`.
  GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.selectTab(0);
  expect(jump.lastStepEntry()).toMatchObject({ view: 'BATTLE_UI', item: 'mainTaskButton' });

  // With a window open over the main screen the way back starts there, at its close button, and
  // not at a tab.
  GameGlobal.viewer.open('BUILD_MAIN_MINE');
  jump.queueMainSteps();
  expect(jump.lastStepEntry()).toMatchObject({ view: 'BUILD_MAIN_MINE', item: 'closeBtn' });
  game.wait(500);
});

test('while rewards are shown, the way back waits', () => {
  class Closable extends Place {
    override hasMask = true;
    constructor() {
      super();
      this.addChild(Object.assign(new Button(), { name: 'closeBtn' }));
    }
  }
  // Has no closeBtn, so a closeBtn that the hand finds later cannot belong to this window.
  class Rewards extends Place {
    override hasMask = true;
  }
  const game = play({ windows: { ...places, GUAJI_INFO_VIEW: Closable, GET_REWARDS: Rewards } });
  const { viewer } = GameGlobal;
  viewer.open('GUAJI_INFO_VIEW');
  viewer.open('GET_REWARDS', []);
  // Asked for once only, while the rewards lie on top. After they close, the hand has to appear
  // without a second call, which shows that the way was kept and not dropped.
  jumpCtrl().queueMainSteps();
  game.wait(1000);
  expect(pointed()).toBeNull();
  viewer.close('GET_REWARDS');
  game.wait(1000);
  // The name alone would not tell which window the button belongs to, so its parent is compared
  // too.
  expect([pointed()?.name, pointed()?.parent]).toEqual(['closeBtn', viewer.getView('GUAJI_INFO_VIEW')]);
});

test('who is to place a hero and has none left is led to recruit, and back', async () => {
  const game = play({ windows });
  // Looked up by its first part, so the test does not depend on a task's number. If no row fits,
  // `Number(undefined)` gives NaN and no real task is led to.
  const task = Object.entries(ConfigUtil.getTable('TASK_FIG') ?? {}).find(
    ([, row]) => row.parts?.[0] === 'freePlace',
  );
  GameGlobal.viewer.getView('BATTLE_UI')?.leadToTask(Number(task?.[0]));
  game.wait(1000);
  await game.loaded();
  expect([openViews().includes('RECRUIT_VIEW'), pointed()?.name]).toEqual([true, 'drawBtn']);
  // No hero is drawn here: the message alone moves the guide on, from drawBtn to closeBtn.
  GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'RECRUIT_VIEW');
  game.wait(1000);
  expect(pointed()?.name).toBe('closeBtn');
});

/**
 * Row ids are keys, hence strings, and are turned into numbers. Object.entries lists whole-number
 * keys in ascending order, so the lowest id wins when several rows fit. If none does, the result
 * is NaN.
 */
const taskOf = (fits: (row: RowOf<'TASK_FIG'>) => boolean) =>
  Number(Object.entries(ConfigUtil.getTable('TASK_FIG') ?? {}).find(([, row]) => fits(row))?.[0]);

test('after the last quick journey of the day the hand leads back, and the task says when it goes on', () => {
  const game = play({ windows: { ...places, GUAJI_INFO_VIEW: windows.GUAJI_INFO_VIEW } });
  // Both tasks come from chapter 5 and are unfinished in the server's answer below, so the second
  // can take over when the first has to wait.
  const journeys = taskOf(
    ({ counts, chapter }) => counts === ActivityConst.TASK_COUNT.JOURNEYS && chapter === 5,
  );
  const other = taskOf(({ chapter, counts }) => counts === ActivityConst.TASK_COUNT.TOWER && chapter === 5);
  const mainTasks = [5, journeys, other].map(taskId => ({ taskId, taskState: 1, taskProgress: 0 }));
  game.reply(ID.SC_TASK_DATA, { tasks: [], mainTasks });
  // Plays the server's answer about idle income: all fields blank but the number of quick journeys
  // used today.
  const travelled = (quickIdleUsed: number) =>
    game.reply(ID.SC_GET_GUAJI_INFO, { ...blank(battle.SC_GET_GUAJI_INFO), quickIdleUsed });
  travelled(0);
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  screen?.leadToTask(journeys);
  game.wait(1000);
  // The bench plays the tap in two parts: touchBegin on what the hand points at, then the opening
  // of the window that comes next.
  pointed()?.emit('touchBegin');
  GameGlobal.viewer.open('GUAJI_INFO_VIEW');
  game.wait(1000);
  expect(pointed()?.name).toBe('quickBtn');
  pointed()?.emit('touchBegin');
  GameGlobal.viewer.open('GUAJI_QUICK_VIEW');
  game.wait(1000);
  GameGlobal.viewer.close('GUAJI_QUICK_VIEW');
  // With 4 journeys used none is left for today, so the hand goes to closeBtn instead of back to
  // quickBtn.
  travelled(4);
  game.wait(1000);
  expect(pointed()?.name).toBe('closeBtn');
  screen?.refreshTaskButton();
  // The unfinished task of the journeys gives way to the other one, since nothing more can be done
  // for it today.
  expect(screen?.currentMainTask?.taskId).toBe(other);
  screen?.leadToTask(journeys);
  // The exact list also shows that no other tip came up on the whole way.
  expect(game.tips()).toEqual(['今日免费快速游历已用完，明日可继续']);
});

test('while the hand waits at a tab, news of the task leave it there', () => {
  const game = play({ windows });
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  screen?.leadToTask(taskOf(({ jump }) => jump === TYPE.HERO_UPSTAR));
  game.wait(1000);
  const before = pointed();
  // Needed for the last check: if there were no hand at all, null would equal null and the test
  // would pass without showing anything.
  expect(before).not.toBeNull();
  screen?.refreshTaskButton();
  expect(pointed()).toBe(before);
});

/** A place with a button that does nothing by itself. */
const withButton = (name: string) =>
  class extends Place {
    constructor() {
      super();
      this.addChild(Object.assign(new Button(), { name, width: 100, height: 50 }));
    }
  };

// Two ways of leading to the same dead button: one that goes on as long as its condition holds,
// here forever, and one for a task. Both have to give up.
test.each([
  ['for strength', () => jumpCtrl().leadWhile(() => true, TYPE.TOWER, ['dead'])],
  [
    'for a task',
    () => GameGlobal.viewer.getView('BATTLE_UI')?.leadToTask(taskOf(({ jump }) => jump === TYPE.TOWER)),
  ],
])('the hand lets go of what was tapped in vain %s, until the player has got further', (_, lead) => {
  const game = play({ windows: { ...places, TOWER_VIEW: withButton('dead') } });
  lead();
  game.wait(1000);
  // Taps for as long as the hand stays on the dead button, at most 10 times, so a hand that never
  // lets go ends in a wrong count and not in an endless loop.
  const taps = () => {
    let count = 0;
    for (; pointed()?.name === 'dead' && count < 10; count++) {
      pointed()?.emit('touchBegin');
      game.wait(3000);
    }
    return count;
  };
  // The elements are evaluated from left to right, so the second one looks at the hand after the
  // taps: three in vain, then it has gone elsewhere.
  expect([taps(), pointed()?.name === 'dead']).toEqual([3, false]);
});

test('what was done by another way is shown no longer', () => {
  class Forge extends withButton('refine') {
    /**
     * Static because the viewer creates the window itself, and the test has no instance on which
     * to set it.
     */
    static isDone = false;
    /**
     * Null says that nothing is left to point at. The `??` also turns a button that was not found
     * into null.
     */
    override findHandPart = () => (Forge.isDone ? null : this.find('refine')) ?? null;
  }
  const game = play({ windows: { ...places, TOWER_VIEW: Forge, GUAJI_QUICK_VIEW: Place } });
  const { viewer } = GameGlobal;
  // The condition never ends, so the hand can leave the button only because the window no longer
  // names it.
  jumpCtrl().leadWhile(() => true, TYPE.TOWER);
  game.wait(1000);
  expect(pointed()?.name).toBe('refine');
  viewer.open('GUAJI_QUICK_VIEW');
  // Changed while another window lies on top, so the hand has to look again once that one closes
  // and must not return to the button it knew.
  Forge.isDone = true;
  viewer.close('GUAJI_QUICK_VIEW');
  game.wait(2000);
  expect(pointed()?.name).not.toBe('refine');
});

test('once a window closes, the hand goes on in the one below it', () => {
  const [TOWER_VIEW, GUAJI_INFO_VIEW] = [withButton('first'), withButton('second')];
  const game = play({ windows: { ...places, TOWER_VIEW, GUAJI_INFO_VIEW, GUAJI_QUICK_VIEW: Place } });
  const { viewer } = GameGlobal;
  // Taps what the hand points at, opens the next window and names the new target a second later.
  const follow = (view: ViewId) => {
    pointed()?.emit('touchBegin');
    viewer.open(view);
    game.wait(1000);
    return pointed()?.name;
  };
  viewer.getView('BATTLE_UI')?.leadToTask(taskOf(({ jump }) => jump === TYPE.TOWER));
  game.wait(1000);
  // The first element is read before `follow` moves the hand on, so the order of the two matters.
  expect([pointed()?.name, follow('GUAJI_INFO_VIEW')]).toEqual(['first', 'second']);
  // This window has no button, so the result is of no interest. What counts is that closing it
  // leads back to 'second', the button of the window below, and not to 'first'.
  follow('GUAJI_QUICK_VIEW');
  viewer.close('GUAJI_QUICK_VIEW');
  game.wait(1000);
  expect(pointed()?.name).toBe('second');
});

test('who is to donate and has no guild is led to those that can be asked', () => {
  play({ windows });
  // Without a guild the plain jump ASSOCIATION_TACTICAL is refused with a tip; this guided one
  // starts at a tab instead.
  jumpCtrl().startGuidedJump(TYPE.GUILD_BUILD);
  expect(jumpCtrl().lastStepItem()).toBe('tabAnchor5');
});

/** What the hand points at, where the player can see it. */
const pointed = (): DisplayNode | null => fingertip()?.parent ?? null;

/** What can be tapped there, the server has to tell first: goods, ranks, heroes and what they wear, workshops, chapters, a guild, a boss. */
const EMPTY: readonly ViewId[] = [
  ...(['SHOP_WIN', 'RANK_UI', 'PACKAGE_WIEW', 'MONSTER_VIEW', 'LIMIT_GIFT', 'BUILD_MAIN_MINE'] as const),
  ...(['HERO_EQUIP', 'HERO_WEN', 'HERO_FATE', 'HERO_AWAKING', 'PET_MAIN_VIEW', 'BOSS_VIEW'] as const),
  ...(['BATTLE_UI', 'LOOKING_VIEW', 'SHANG_ZHEN_VIEW', 'STONE_VIEW'] as const),
  ...(['BUILD_WORKSHOP_MAKE_VIEW', 'BUILD_WORKSHOP_UPGRADE_VIEW', 'CHAOTIC_BATTLE_MAIN_VIEW'] as const),
  ...(['UNION_WIN', 'UNION_BUILD_VIEW', 'UNIVERSE_MAIN_WIN', 'CARBON_ARENA_VIEW', 'CARBON_DAILY'] as const),
];
/**
 * Filtered by window, so all jumps that share a window in `EMPTY` are left out together. The names
 * stay with the types for the titles of the tests.
 */
const filled = Object.entries(TYPE).filter(([, type]) => !EMPTY.includes(jumpTargets[type].window));

test.each(filled)('the way to %s ends with the hand on something that can be tapped', async (_, type) => {
  // Guild and level are set so that neither refuses a jump: the refusals above name levels 20 and
  // 40.
  const game = play({ windows, role: { unionId: 3, level: 150 } });
  expect(jumpCtrl().leadToSystem(type)).toBe(true);
  game.wait(1000);
  await game.loaded();
  // If there is no hand, `pointed` gives null and this compares undefined with true, so a missing
  // hand fails as well.
  expect(pointed()?.touchable).toBe(true);
});

test('letters beside the home base do not take the hand from the harvest of the mines', () => {
  const game = play({ windows });
  const mail = { id: 1, state: 0, time: 0, title: '', content: '', sender: '', attachments: [] };
  game.reply(ID.SC_GET_MAIL_LIST, { mails: [mail] });
  // Every building asked for now claims to have output, so the harvest competes with the letter
  // for the hand.
  house().findBuildingByType = () => ({ hasOutput: true }) as BuildInfoData;
  jumpCtrl().leadToSystem(TYPE.BUILD);
  game.wait(1000);
  expect(pointed()?.name).toBe('collectBtn');
});

test('whoever comes back to the battle screen sees the next aim of the first chapter again', () => {
  const game = play();
  const mainTasks = [1, 1101].map(taskId => ({ taskId, taskState: 1, taskProgress: 0 }));
  game.reply(ID.SC_TASK_DATA, { tasks: [], mainTasks });
  // A second tap on the tab is no reason to leave the player alone.
  for (const tab of [1, 0, 0] as const) GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.selectTab(tab);
  game.wait(1000);
  expect(pointed()?.name).toBe('mainTaskButton');
});
