/*
 * Checks the windows of the home base, from work and upgrades to mines, workshops, formations and
 * garrison, by playing them against a simulated server. Each test calls startBase, which starts a
 * game and delivers the list of buildings; further server messages come in through game.reply. The
 * tests then open windows, tap or hold their buttons and let time pass with game.wait. They judge
 * the outcome by what a player would see, by the tips and by the messages sent. State lives in
 * GameGlobal and house(), so a reply changes windows that are already open, and several tests rely
 * on that.
 */
import { expect, test, vi } from 'vitest';
import { house } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { isDot } from '#core/utils/ui/redDot';
import { BuildConst } from '#data/const/BuildConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import { building, workshop } from '#data/messages/main/house';
import type { DisplayNode, FrameClip, List } from '#engine';
import { barrierToWork } from '#game/model/build/barrierToBuild';
import { isFree } from '#game/model/common/Barrier';
import { levelEffect } from '#game/view/build/levelEffects';
import { openSpeedUp, startUpgrade } from '#game/view/build/upgradePath';
import { windows } from '#game/view/build/windows';
import type { BuildJuLingUpStepItemRendrere } from '#game/view/build/works/BuildJuLingUpStepItemRendrere';
import { type PlayOptions, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { techniqueGroups, techniqueItems } from '../../data/tables/build/techniques.ts';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const { ACADEMY, ARCHAEOLOGY, HIRE, MAIN, RES_1, RES_8, SHOP, TECHNOLOGY, WORKSHOP } = BuildConst.BUILD_KIND;

/** Seconds of the server's clock. */
const now = () => Math.floor(Date.now() / 1000);

type Building = Partial<RecordOf<typeof building>>;

/** All buildings have the level unless told otherwise; times are seconds from now. */
function startBase(level: number, changed: Record<number, Building> = {}, options: PlayOptions = {}) {
  // Defaults come first, so a test overrides just what it names: a role of { level: 5 } still has
  // a million of both resources.
  const role = { level: 60, resource1021: 1e6, resource1022: 1e6, ...options.role };
  const open = Object.values(SystemConst.FEATURE_ID);
  // The order of the spread matters: options may replace the open features, but not windows or the
  // merged role, which come after it.
  const game = startPlay({ open, ...options, windows, role });
  const kinds = Array.from({ length: RES_8 }, (_, i) => i + 1);
  // Zero has to stay zero, as it stands for no time at all. Adding the clock to it would give each
  // idle building a work or an output that ends right now.
  const at = (time = 0) => (time === 0 ? 0 : now() + time);
  const buildings = kinds.map(type => {
    // Both times are taken out of the record because they are relative and go through at(). The
    // remaining fields are spread after level below, so a changed building can have a level of its
    // own.
    const { endTime, outputTime, ...record } = changed[type] ?? {};
    return blank(building, { type, level, ...record, endTime: at(endTime), outputTime: at(outputTime) });
  });
  game.reply(ID.SC_BUILD_LIST_DATA, { buildings });
  return game;
}

/**
 * Works only while BUILD_VIEW is open, since it searches the items of that window. It throws
 * rather than returning undefined, so a forgotten open is reported with the number of the
 * building.
 */
const itemOf = (kind: number) => {
  const item = GameGlobal.viewer
    .getView('BUILD_VIEW')
    ?.buildItems.find(({ buildIndex }) => buildIndex === kind);
  if (!item) throw new Error(`No building ${kind}`);
  return item;
};

function buttonIn(list: List | undefined, place: number, name: string): DisplayNode {
  // Cells have no common type for their buttons, so the cell is read as a plain record and the
  // button is found by its property name. A wrong place or name ends in the error below.
  const cell = list?.cellAt(place) as unknown as Record<string, DisplayNode> | undefined;
  const button = cell?.[name];
  if (!button) throw new Error(`No ${name} in cell ${place}`);
  return button;
}

test('work shows on the building, or on the one that stands for it, and ends with the last second', () => {
  const game = startBase(3, { [TECHNOLOGY]: { endTime: 20 } });
  game.open('BUILD_VIEW');
  const main = itemOf(MAIN);
  // The work belongs to TECHNOLOGY, yet the countdown is expected on MAIN. ACADEMY is the
  // counterexample: a building without work shows none.
  expect([main.isCountingDown, itemOf(ACADEMY).isCountingDown]).toEqual([true, false]);
  game.tap(main.container.timerGroup.speedUpButton);
  expect(GameGlobal.viewer.getView('BUILD_UP_SPEED_UI')).toBeTruthy();
  expect(GameGlobal.viewer.getView('BUILD_MAIN_VIEW')).toBeFalsy();
  GameGlobal.viewer.close('BUILD_UP_SPEED_UI', true);
  // Exactly the 20 seconds that the work was given, so a countdown that lingers for one more
  // second fails here.
  game.wait(20_000);
  expect([main.isCountingDown, main.container.timerGroup.visible]).toEqual([false, false]);
});

test('locked buildings tell what they wait for, others open', () => {
  const game = startBase(1, {}, { role: { level: 5 }, open: [SystemConst.FEATURE_ID.BUILD] });
  game.open('BUILD_VIEW');
  game.tap(itemOf(WORKSHOP).container.tapArea);
  expect(game.tips()).toEqual(['角色18级开启']);
  expect([itemOf(WORKSHOP), itemOf(SHOP), itemOf(MAIN), itemOf(RES_1)].map(item => item.isUnlocked)).toEqual([
    false,
    false,
    true,
    true,
  ]);
  game.tap(itemOf(MAIN).container.tapArea);
  expect(GameGlobal.viewer.getView('BUILD_MAIN_VIEW')).toBeTruthy();
});

test.each([ACADEMY, ARCHAEOLOGY, HIRE])('the hand shows building %i between the bars', kind => {
  const game = startBase(3);
  // With one building unlocked, the hand has no other candidate. The next two mocks and the
  // pending notice give the buildings of this test a reason to be pointed at.
  vi.spyOn(house(), 'isBuildingUnlocked').mockImplementation(one => one === kind);
  vi.spyOn(house(), 'canUpgradeFormation').mockReturnValue(true);
  vi.spyOn(house(), 'hasEmptyGarrisonSlot').mockReturnValue(true);
  house().techHallNoticePending = true;
  const site = game.open('BUILD_VIEW').findHandPart();
  expect(site).toBe(itemOf(kind).container);
  const { y = 0 } = site?.toStage() ?? {};
  // The top edge must lie below 150 and the bottom edge above 1100 on the stage, so the whole
  // building is in view and not just its corner.
  expect([y > 150, y + (site?.height ?? 0) < 1100]).toEqual([true, true]);
});

test('the mines are emptied with one tap, and call again when one has reported', () => {
  const game = startBase(3, { [RES_1]: { outputTime: -60, state: 1 } });
  const { collectBtn } = game.open('BUILD_VIEW').mapScroller.mapGrp.siteGrp;
  game.tap(collectBtn);
  // One tap sends eight requests, for ids 6 to 13, although RES_1 alone was given an output time.
  expect(game.sent(ID.CS_BUILD_REAP).map(({ build_id }) => build_id)).toEqual([6, 7, 8, 9, 10, 11, 12, 13]);
  // Unlike startBase, this takes an absolute time, so callers add now() themselves.
  const report = (state: number, outputTime: number) =>
    game.reply(ID.SC_BUILD_UPDATE_LISTDATA, {
      buildings: [blank(building, { type: RES_1, level: 3, state, outputTime })],
    });
  report(1, now() + 60);
  expect(collectBtn.visible).toBe(false);
  report(2, now() - 60);
  expect(collectBtn.visible).toBe(true);

  // One that filled while the connection was lost reports with all others.
  game.tap(collectBtn);
  // The button goes at once, before any answer. The list that follows must therefore bring it
  // back, just as a single update did above.
  expect(collectBtn.visible).toBe(false);
  game.reply(ID.SC_BUILD_LIST_DATA, {
    buildings: [blank(building, { type: RES_1, level: 3, state: 2, outputTime: now() - 60 })],
  });
  expect(collectBtn.visible).toBe(true);
});

/** As the buttons of the buildings do. */
function tryToUpgrade(kind: number): void {
  // A building that isn't in the list, or one whose barrier isn't free, never gets to
  // startUpgrade.
  const building = house().findBuildingByType(kind);
  if (building && isFree(barrierToWork(building))) startUpgrade(kind);
}

test.each<[string, number, Record<number, Building>, PlayOptions['role'], string]>([
  ['the last level', HIRE, { [HIRE]: { level: 16 } }, {}, '已达最高等级'],
  ['a main building that is too low', HIRE, { [MAIN]: { level: 1 } }, {}, '请先升级主殿'],
  [
    'too little water, before the main building',
    ACADEMY,
    { [MAIN]: { level: 1 } },
    { resource1021: 0 },
    '灵液不足，需要2100',
  ],
])('a building does not grow with %s', (_, kind, changed, role, tip) => {
  // Buildings stand at level 8 unless the case changes them. In the last case both the water and
  // the main building are lacking, and the single expected tip settles which of the two is told.
  const game = startBase(8, changed, { role });
  tryToUpgrade(kind);
  expect(game.tips()).toEqual([tip]);
  expect(game.sent(ID.CS_BUILD_LVLUP)).toEqual([]);
});

test('a second work needs the month card, which is offered', () => {
  const game = startBase(3, { [MAIN]: { endTime: 60 } });
  tryToUpgrade(HIRE);
  // Three outcomes are told apart: the upgrade window stays closed, the alert opens, and no tip
  // appears that would make it look like a plain refusal.
  expect(GameGlobal.viewer.getView('BUILD_UPGRADE_INFO_VIEW')).toBeFalsy();
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeTruthy();
  expect(game.tips()).toEqual([]);
});

test('the window of a building follows the work on it', () => {
  const game = startBase(3);
  const { speedButton, upgradeButton } = game.open('SHANG_ZHEN_VIEW').headGrp;
  // Reads the same two buttons each time, so the open window itself has to change; opening it anew
  // would hide a missing update.
  const shown = () => [upgradeButton.visible, speedButton.visible];
  expect(shown()).toEqual([true, false]);
  game.reply(ID.SC_BUILD_UPDATE_LISTDATA, {
    buildings: [blank(building, { type: HIRE, level: 3, endTime: now() + 20 })],
  });
  expect(shown()).toEqual([false, true]);
  // No message arrives at the end of the work: the window has to switch back by its own clock.
  game.wait(20_000);
  expect(shown()).toEqual([true, false]);
});

test('items are added until they cover the work, and one goes beyond it only after a warning', () => {
  const [FIVE_MINUTES, AN_HOUR] = [202_501, 202_502];
  const game = startBase(3, { [MAIN]: { endTime: 600 } });
  // Two items of 300 seconds make up the 600 of the work, while the single hour is far beyond it.
  const items = [itemRecord(FIVE_MINUTES, 2), itemRecord(AN_HOUR, 1)];
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items }] });
  openSpeedUp(MAIN);
  const window = GameGlobal.viewer.getView('BUILD_UP_SPEED_UI');
  const add = (place: number) => game.tap(buttonIn(window?.list, place, 'plusButton'));
  const warning = () => GameGlobal.viewer.getView('ALERT_UI');

  // The hour would overshoot, so a warning comes and is cancelled, which must leave its count at
  // zero. The first five minutes then pass without a warning, and the second, reaching 600, is
  // confirmed. After that another item is refused with a tip instead of a warning.
  add(1);
  game.tap(warning()?.cancelBtn as DisplayNode);
  add(0);
  expect(warning()).toBeFalsy();
  add(0);
  game.tap(warning()?.confirmBtn as DisplayNode);
  add(1);
  expect(game.tips()).toEqual(['所选道具已足够完成升级']);
  game.tap(window?.confirmButton as DisplayNode);
  // The hour doesn't appear in the request, which proves that the cancelled choice was not kept.
  expect(game.sent(ID.CS_REDUCE_BUILDCD_REQUEST)).toEqual([
    { buildId: MAIN, itemTid: [FIVE_MINUTES], itemNum: [2] },
  ]);
});

test('items that are chosen to shorten a work stay so while the connection is away', () => {
  const FIVE_MINUTES = 202_501;
  const game = startBase(3, { [MAIN]: { endTime: 3000 } });
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: [itemRecord(FIVE_MINUTES, 2)] }] });
  openSpeedUp(MAIN);
  const window = GameGlobal.viewer.getView('BUILD_UP_SPEED_UI');
  game.tap(buttonIn(window?.list, 0, 'plusButton'));
  // The line is closed between choosing and confirming, so the tap on confirm can't reach the
  // server. The choice and the window must outlast it, or the player would have to choose again.
  GameGlobal.socket.close();
  game.tap(window?.confirmButton as DisplayNode);
  expect(window?.list.items[0]).toMatchObject({ count: 1 });
  expect(window?.stage).toBeTruthy();
});

test('a held finger goes on adding items, and stops at the warning', () => {
  const FIVE_MINUTES = 202_501;
  const game = startBase(3, { [MAIN]: { endTime: 3000 } });
  // With 99 in the bag, the stock can't be what ends the adding.
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: [itemRecord(FIVE_MINUTES, 99)] }] });
  openSpeedUp(MAIN);
  const window = GameGlobal.viewer.getView('BUILD_UP_SPEED_UI');
  game.hold(buttonIn(window?.list, 0, 'plusButton') as DisplayNode, 2000);
  game.tap(GameGlobal.viewer.getView('ALERT_UI')?.cancelBtn as DisplayNode);
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeFalsy();
  game.tap(window?.confirmButton as DisplayNode);
  // Nine items are 2700 seconds. The tenth would reach 3000, which brings the warning, and
  // cancelling it leaves nine.
  expect(game.sent(ID.CS_REDUCE_BUILDCD_REQUEST)).toMatchObject([{ itemNum: [9] }]);
});

test('a formation is raised once for two taps, and its next step shows', () => {
  const FLAG = 202_401;
  const game = startBase(3);
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: [itemRecord(FLAG, 99)] }] });
  game.reply(ID.SC_FORMATION_DATA, { activeId: 1, items: [{ id: 1, level: 1 }] });
  const { buttonsGrp, costList, stepsGrp } = game.open('FORMATION_VIEW').detailGrp.growthGrp;
  expect(costList.items).toEqual([[FLAG, 12]]);
  // What it gives can be read.
  expect(stepsGrp.scaleX).toBeGreaterThan(0.8);
  game.tap(buttonsGrp.goBtn);
  // The second tap comes before the server has answered the first. The bag holds 99 and a step
  // costs 12, so a shortage can't be what stops it.
  game.tap(buttonsGrp.goBtn);
  expect(game.sent(ID.CS_FORMATION_LEVEL_UP)).toEqual([{ id: 1 }]);
  game.reply(ID.SC_FORMATION_UPDATE, { items: [{ id: 1, level: 2 }] });
  expect(costList.items).toEqual([[FLAG, 24]]);
});

test('a workshop shows its term, and asks for as much jade as time is left', () => {
  const game = startBase(3);
  const record = { type: 1, level: 2, exp: 50, termKind: 2, termEndTime: now() + 3000 };
  game.reply(ID.SC_SHUGELIST, {
    workshops: [blank(workshop, record), blank(workshop, { type: 2, level: 9 })],
  });
  const { workshop1, workshop2 } = game.open('BUILD_WORKSHOP_VIEW');
  expect([workshop1.termGrp.visible, workshop2.termGrp.visible]).toEqual([true, false]);
  // 3000 seconds cost 100, one for every 30 seconds. After the minute below, 2940 are left, which
  // makes 98.
  expect(workshop1.termGrp.costList.items).toEqual([[1001, 100]]);
  game.wait(60_000);
  expect(workshop1.termGrp.costList.items).toEqual([[1001, 98]]);
  expect(house().canBuyWorkshopTerm(1)).toBe(false);
});

test('a workshop asks for its product once the making has been seen, and nobody disturbs it', () => {
  const game = startBase(3, {}, { role: { resource1002: 1e6 } });
  const first = blank(workshop, { type: 1, level: 2 });
  game.reply(ID.SC_SHUGELIST, { workshops: [first] });
  const make = () => {
    const window = game.open('BUILD_WORKSHOP_MAKE_VIEW', house().workshops[0]);
    const clip = window.makingGrp.workGrp.childAt(0) as FrameClip;
    // The clip gets its frames by hand: ten at 10 per second, so the making lasts one second. The
    // 300 milliseconds below end in the middle of it.
    clip.data = { frameRate: 10, pieces: {}, frames: Array(10).fill(null), labels: { play: [0, 9] } };
    game.doubleTap(window.makeBtn);
    game.wait(300);
    // The tap itself throws when a touch mask lies over the button, which is how the test knows
    // that the making can't be interrupted by touch.
    expect(() => game.tap(window.closeBtn)).toThrow('touch mask');
    return window;
  };
  const asked = () => game.sent(ID.CS_START_REFINE_REQUEST).length;
  const { makingGrp } = make();
  expect([asked(), makingGrp.visible, makingGrp.stage !== null]).toEqual([0, true, true]);
  game.wait(1000);
  expect([asked(), makingGrp.visible]).toEqual([1, false]);

  GameGlobal.viewer.close('BUILD_WORKSHOP_MAKE_VIEW');
  make();
  GameGlobal.viewer.close('BUILD_WORKSHOP_MAKE_VIEW');
  // Longer than the 700 milliseconds that were left of the clip, so anything still running after
  // the close would have had its effect by now.
  game.wait(1000);
  const again = game.open('BUILD_WORKSHOP_MAKE_VIEW', house().workshops[0]);
  expect([asked(), again.makingGrp.visible]).toEqual([1, false]);
  game.tap(again.closeBtn);
  expect(GameGlobal.viewer.getView('BUILD_WORKSHOP_MAKE_VIEW')).toBeUndefined();
});

test('finds of the journey leave alone how many the player is about to make', () => {
  const game = startBase(3, {}, { role: { resource1002: 1e6 } });
  game.reply(ID.SC_SHUGELIST, { workshops: [blank(workshop, { type: 1, level: 2 })] });
  const { countNum } = game.open('BUILD_WORKSHOP_MAKE_VIEW', house().workshops[0]);
  game.tap(countNum.plusBtn);
  game.tap(countNum.plusBtn);
  // A change of the bag arrives while the window is open. The count went from 1 to 3 by two taps
  // and must not be set back by it.
  game.reply(ID.SC_BAG_DATA, { kind: 1, items: [itemRecord(202_501, 1)] });
  expect(countNum.countLbl.text).toBe('3');
});

test('steps of the spirit gathering call until the player has taken one, or has left them', () => {
  const game = startBase(9, {}, { role: { resource1022: 1e9 } });
  const steps = [1, 2].map(type => ({ type, level: 1 }));
  game.reply(ID.SC_JULINGCHI_STEP_LISTDATA, { steps });
  const calls = () => {
    // Takes the window that is already open, or else opens it. Two calls in a row thus look at the
    // same window, whereas a call after closing looks at a new one.
    const window = GameGlobal.viewer.getView('BUILD_JULING_UP_STEP') ?? game.open('BUILD_JULING_UP_STEP');
    game.wait(2000);
    const { stepButton } = (window.list.cellAt(1) as BuildJuLingUpStepItemRendrere).upgradeGroup;
    return stepButton.nodes.some(isDot);
  };
  expect([calls(), calls()]).toEqual([true, true]);
  GameGlobal.viewer.close('BUILD_JULING_UP_STEP');
  expect(calls()).toBe(false);
});

test('whoever takes over a place of the garrison is shown there', () => {
  const game = startBase(3);
  const guard = (...ids: number[]) =>
    game.reply(ID.SC_ZHANZHEN_HEROLIST_DATA, {
      heroes: ids.flatMap((id, i) => {
        // The place follows from the position of the argument: guard(11, 21) puts 11 on place 1
        // and 21 on place 2. An id of 0 would leave its place empty without moving the later ones.
        const hero = lineupEntry(newHero(id, 52_000 + id), i + 1, i + 1);
        return id > 0 ? [{ id, pos: i + 1, heroes: [hero], artifacts: [], mounts: [] }] : [];
      }),
    });
  // Neither a second one of a kind nor somebody with a divine rank may come.
  const others = [newHero(32, 52_011), newHero(33, 52_033, { talentLevel: 1 }), newHero(31, 52_031)];
  // Hero 32 is of kind 52_011, the same as guard 11, and 33 has a talent level. That leaves 31 as
  // the one entry of the pick list.
  game.reply(ID.SC_HERO_DATA_LIST, { heroes: others });
  guard(11, 21);
  const window = game.open('SHANG_ZHEN_HERO_VIEW', 2);
  game.tap(window.heroGrp.replaceBtn);
  const pickList = GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')?.pickList;
  expect(pickList?.items).toHaveLength(1);
  // Watched only from here on, so the messages of opening the windows don't count. The order is
  // part of the check: 21 leaves place 2 before 31 takes it.
  const send = vi.spyOn(GameGlobal.socket, 'send');
  game.tap(buttonIn(pickList, 0, 'pickBtn'));
  expect(send.mock.calls).toEqual([
    [ID.CS_HERO_XIAZHEN, { id: 21, pos: 2 }],
    [ID.CS_HERO_SHANG_ZHEN, { id: 31, pos: 2 }],
  ]);
  // The server confirms in two steps, with place 2 empty in between. The window must stay on that
  // place through the gap and then show 31.
  guard(11);
  guard(11, 31);
  expect(window.selectedHero?.id).toBe(31);
  game.tap(window.heroGrp.shareBtn);
  expect(GameGlobal.viewer.getView('SHANG_ZHEN_HERO_ATTRS_VIEW')?.shareLbl.text).toBe(
    '上阵英雄获得其属性的7%',
  );
});

test('the hall says how far techniques go, also where one of its levels opens several of theirs', () => {
  startBase(3);
  const [hall, technique] = [18, techniqueItems[techniqueGroups[0]?.items[0] ?? 0]?.subType];
  // Climbs from level 0 while the row of a level asks for a hall level from 1 to 18, and returns
  // the first level that doesn't. If rows 0, 1 and 2 needed 5, 10 and 20, the result would be 2. A
  // missing row counts as 0 and ends the climb.
  const stepsOpen = (level = 0): number => {
    const need = ConfigUtil.getRow('DONGFU_FONGFA_FIG', `${technique}_${level}`)?.needLevel ?? 0;
    return need > 0 && need <= hall ? stepsOpen(level + 1) : level;
  };
  // Guards the comparison below: without it, a technique that isn't found would yield 0 and the
  // test could compare little of worth.
  expect(stepsOpen()).toBeGreaterThan(10);
  expect(levelEffect(ACADEMY, hall)?.[1]).toBe(`${stepsOpen()}级`);
});
