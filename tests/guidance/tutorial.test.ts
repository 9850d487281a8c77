/*
 * Drives the tutorial's overlay, GUIDE_UTIL_UI, over a small window that stands in for RANK_UI.
 * play() starts the game with that window and hands out show(), which passes one step to
 * guideCtrl(), waits until the search for the control is over, and returns the overlay, or
 * undefined if it has closed. The tests then tap by stage coordinates or by node, and read the
 * overlay's parts, whether it is still open, and what the window has written to `done`. One test
 * takes a step from the guide table by its number, and another ends at the window for picking
 * heroes.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { guideCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { GuideRow } from '#data/tables/Tables';
import { Group, List } from '#engine';
import { startPlay } from '#tests/bench/play';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';

/** Milliseconds in which a step looks for its control. */
const COMING = 800;

/** A window with a control and a list, which tells what the player has done. */
class Place extends BaseView {
  override hasMask = false;
  readonly done: string[] = [];
  readonly control = new Group();
  readonly list = new List<string>();

  constructor() {
    super();
    // Held to all four sides, the window shares its coordinates with the stage: the control's
    // middle lies at 200 + 50 = 250 and 500 + 30 = 530, which the tests count on.
    Object.assign(this, { left: 0, right: 0, top: 0, bottom: 0 });
    Object.assign(this.control, { name: 'control', x: 200, y: 500, width: 100, height: 60 });
    this.control.on('tap', () => this.done.push('tap'));
    Object.assign(this.list, {
      name: 'list',
      x: 100,
      y: 200,
      width: 200,
      items: ['甲', '乙'],
      selectedIndex: 1,
    });
    this.list.itemSkin = 'PageTab';
    this.list.on('change', () => this.done.push(`chose ${this.list.selectedItem}`));
    this.addChild(this.control);
    this.addChild(this.list);
  }
}

function play() {
  const game = startPlay({ windows: { RANK_UI: Place } });
  const place = game.open('RANK_UI') as unknown as Place;
  const show = (step: Partial<GuideRow>) => {
    // The default comes before the spread, so a step can still name another `next`.
    guideCtrl().showGuideStep({ next: 0, ...step });
    // Twenty milliseconds more than the search takes, so that a step that finds no control has
    // given up by now.
    game.wait(COMING + 20);
    return GameGlobal.viewer.getView('GUIDE_UTIL_UI');
  };
  return { game, place, show };
}

const isOpen = () => GameGlobal.viewer.getView('GUIDE_UTIL_UI') !== undefined;
const control = { view: 'RANK_UI', path: 'control' } as const;

test('the player is led to one control, and nothing else takes touches', () => {
  const { game, place, show } = play();
  show(control);
  game.tapAt(150, 300);
  game.tapAt(600, 1300);
  expect([place.done, isOpen()]).toEqual([[], true]);
  game.tap(place.control);
  expect([place.done, isOpen()]).toEqual([['tap'], false]);
  game.tap(place.control);
  expect(place.done).toEqual(['tap', 'tap']);
});

// The hole lies 5 inside the control on each side: x is 200 + 5, width 100 - 10. An offset of 40
// makes it a circle of that radius about the middle: 250 - 40 = 210 and 530 - 40 = 490. The speech
// goes below a control at 500 and above one at 700.
test.each<[where: string, y: number, offset: number, hole: object, speech: number]>([
  ['in the upper part', 500, 0, { x: 205, y: 505, width: 90, height: 50 }, 800],
  ['in the lower part', 700, 0, { x: 205, y: 705, width: 90, height: 50 }, 500],
  ['with a round hole', 500, 40, { x: 210, y: 490, width: 80, height: 80, radius: 40 }, 840],
])('a control %s is pointed at and spoken of', (_, y, offset, hole, speech) => {
  const { place, show } = play();
  place.control.y = y;
  const overlay = show({ ...control, offset, text: '{0}，点这里！' });
  expect(overlay?.shadeRect.hole).toMatchObject(hole);
  expect(overlay?.pointerGrp).toMatchObject({ x: 250, y: y + 30 });
  expect(overlay?.speechGrp).toMatchObject({ y: speech, visible: true });
  expect(overlay?.speechGrp.textLbl.text).toBe('叶凡，点这里！');
});

test('the finger can be tapped where it reaches beyond the control', () => {
  const { game, place, show } = play();
  const overlay = show(control);
  // The control ends at y 560, so this point lies 40 below it, on the finger that starts at (250,
  // 530).
  game.tapAt(270, 600);
  expect(overlay?.stage).toBeNull();
  expect(place.done).toEqual(['tap']);
});

test('an entry of a list can be chosen, also when it was chosen before', () => {
  const { game, place, show } = play();
  // Entry 1 is '乙', which the list has selected from the start, so choosing it again must still
  // raise a change.
  const overlay = show({ view: 'RANK_UI', path: 'list.1', kind: 1005 });
  const { x = 0, y = 0 } = overlay?.pointerGrp ?? {};
  game.tapAt(x + 20, y + 70);
  expect([place.done, isOpen()]).toEqual([['chose 乙'], false]);
});

test.each<[why: string, step: Partial<GuideRow>]>([
  ['has no such control', { view: 'RANK_UI', path: 'control.1.label', text: '点这里！' }],
  ['cannot come', { view: 'ALIEN_INVASION_UI' as never, path: 'control' }],
  ['has nothing to tell or to show', { view: 'RANK_UI' }],
])('a step whose window %s does not lock the game', (_, step) => {
  const { game, place, show } = play();
  show(step);
  expect(isOpen()).toBe(false);
  game.tap(place.control);
  expect(place.done).toEqual(['tap']);
});

test('a step ends with its window', () => {
  const { game, place, show } = play();
  show(control);
  place.close();
  game.frames();
  expect(isOpen()).toBe(false);
});

test('an alert can be answered first', () => {
  const { game, place, show } = play();
  show(control);
  const alert = game.open('ALERT_UI', '重新连接？');
  game.frames();
  game.tap(alert.confirmBtn);
  game.frames(2);
  expect(GameGlobal.viewer.isHidden('GUIDE_UTIL_UI')).toBe(false);
  game.tap(place.control);
  expect([place.done, isOpen()]).toEqual([['tap'], false]);
});

test('a step that only speaks ends with a tap anywhere, once it has shown', () => {
  const { game } = play();

  // Called directly, as the wait in show() would be over before the first tap could prove that it
  // comes too early.
  guideCtrl().showGuideStep(200000);
  game.tapAt(10, 10);
  expect(isOpen()).toBe(true);
  game.wait(COMING);
  game.tapAt(10, 10);
  expect(isOpen()).toBe(false);
});

test('a control can lead to the next step', () => {
  const { game, place, show } = play();
  // This step opens within the tap that ends the one before, and that end must not close the new
  // overlay.
  place.control.on('tap', () => show({ text: '很好！' }));
  show(control);
  game.tap(place.control);
  expect(GameGlobal.viewer.getView('GUIDE_UTIL_UI')?.speechGrp.textLbl.text).toBe('很好！');
});

test('a step about the heroes to pick gets there by the free place of the hero page', () => {
  const { game, show } = play();
  const { SC_HERO_DATA_LIST, SC_HERO_FIGHT_LIST } = ServerConst.MESSAGE_ID;
  // One hero stands in the line-up and another is merely owned, which leaves exactly one to pick.
  game.reply(SC_HERO_FIGHT_LIST, { heroes: [lineupEntry(newHero(1, 52_011), 1)] });
  game.reply(SC_HERO_DATA_LIST, { heroes: [newHero(2, 54_002)] });
  show({ view: 'HERO_SELECT_SCROLLER', text: '选一位英雄吧！' });
  expect(GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')?.pickList.items).toHaveLength(1);
  expect(isOpen()).toBe(true);
});
