/*
 * Starts the client and asks the guide for steps, then checks which windows were brought up and
 * which step the overlay received. play() puts small pages in the place of five windows, so that
 * little besides the guide's own work decides the outcome. The overlay keeps the step it was
 * opened with, and shownStep() reads it back through the global viewer. Each test therefore calls
 * play() first, and lets time pass before it looks for windows that a step has to open.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import type { ViewId } from '#core/const/ViewConst';
import { guideCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { GuideRow } from '#data/tables/Tables';
import { Group } from '#engine';
import { startPlay } from '#tests/bench/play';

const { FEATURE_ID } = SystemConst;

class Page extends BaseView {
  override hasMask = false;
}

class Overlay extends Page {
  step: GuideRow | undefined;
  override onOpen(step?: GuideRow): void {
    this.step = step;
  }
}

/** Its first piece of equipment opens the window about it. */
class HeroPage extends Page {
  /**
   * On this page only a tap on the slot opens EQUIP_INFO_POP, which is how that window can be
   * reached from here.
   */
  constructor() {
    super();
    const slot = Object.assign(new Group(), { name: 'equipSlot1' });
    slot.on('tap', () => GameGlobal.viewer.open('EQUIP_INFO_POP', 300_031));
    this.addChild(slot);
  }
}

/**
 * BUILD_VIEW is not replaced, so steps into the buildings pass through the real one; the BUILD
 * feature is opened for them.
 */
function play() {
  return startPlay({
    open: [FEATURE_ID.BUILD],
    windows: {
      GUIDE_UTIL_UI: Overlay,
      HREO_WIN: HeroPage,
      EQUIP_INFO_POP: class extends Page {},
      BOX_REWARD_UI: class extends Page {},
      BUILD_MAIN_VIEW: class extends Page {},
    },
  });
}

/**
 * Undefined while the overlay is closed, so no step and no overlay look the same here.
 */
const shownStep = () => (GameGlobal.viewer.getView('GUIDE_UTIL_UI') as Overlay | undefined)?.step;

test.each<[view: ViewId, arrived: ViewId[]]>([
  ['BOX_REWARD_UI', ['BOX_REWARD_UI']],
  ['HREO_WIN', ['HREO_WIN']],
  ['EQUIP_INFO_POP', ['HREO_WIN', 'EQUIP_INFO_POP']],
  ['BUILD_VIEW', ['BUILD_VIEW']],
  ['BUILD_MAIN_VIEW', ['BUILD_VIEW', 'BUILD_MAIN_VIEW']],
])('a step in %s brings that window up first', (view, arrived) => {
  const game = play();
  guideCtrl().showGuideStep({ view, next: 0 });
  // The overlay has its step at once, before the clock moves; the windows are looked for only
  // after 100 more.
  expect(shownStep()).toEqual({ view, next: 0 });
  game.wait(100);
  expect(arrived.filter(id => GameGlobal.viewer.getView(id))).toEqual(arrived);
});

test('a window that is open stays as it is', () => {
  play();
  const before = GameGlobal.viewer.getView('MAIN_BOTTOM_UI');
  guideCtrl().showGuideStep(100000);
  expect(shownStep()).toMatchObject({ view: 'MAIN_BOTTOM_UI' });
  expect(before?.find(shownStep()?.path ?? '')).toBeDefined();
  // The very same window must still be there, and only once: a reopened or second one would fail.
  expect(GameGlobal.viewer.getViews('MAIN_BOTTOM_UI')).toEqual([before]);
});

// Zero, a number without a step and no number at all must leave the overlay closed.
test.each([0, 4711, undefined])('there is no step %s', step => {
  play();
  guideCtrl().showGuideStep(step);
  expect(GameGlobal.viewer.getView('GUIDE_UTIL_UI')).toBeUndefined();
});

test('the server hears how far the tutorial has led, and new players are past it', () => {
  const game = play();
  guideCtrl().reportGuideStep(3);
  expect(game.sent(ServerConst.MESSAGE_ID.CS_UPDATE_GUIDE)).toEqual([{ id: 3, cid: 0 }]);
  expect(guideCtrl().isGuideFinished()).toBe(true);
});
