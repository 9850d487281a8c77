/*
 * Opens small windows on a fake stage and checks the life that their base classes give them: the
 * mask behind them, showing and hiding, updates, ticks and the clearing up on closing. A pop-up
 * that writes down the calls it receives makes their order visible. Time passes only when a test
 * asks for frames or waits, so states in the middle of a fade can be looked at. The last test does
 * the same for activity panels, which are started by hand.
 */
import { expect, test, vi } from 'vitest';
import { BaseActView } from '#core/base/BaseActView';
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { assets, clock, Rect, tween, tweenTargets } from '#engine';
import { bytesOf, files } from '#tests/bench/files';
import { startGame } from '#tests/bench/game';

/** A window with one part, as most pop-ups have it: the rest of the screen is its mask. */
class Popup extends BaseView {
  /**
   * On a stage 750 wide the panel covers x from 225 to 525, so the taps at x = 10 land on the
   * mask.
   */
  readonly panel = this.addChild(
    Object.assign(new Rect(), { width: 300, height: 200, centerX: 0, centerY: 0 }),
  );
  readonly heard: string[] = [];

  constructor() {
    super();
    this.percentWidth = 100;
    this.percentHeight = 100;
  }
  override onShow(): void {
    this.heard.push('show');
  }
  override update(): void {
    this.heard.push('update');
  }
  override tick(): void {
    this.heard.push('tick');
  }
}

const windows = { SHOP_WIN: Popup, RANK_UI: Popup };

test('a tap beside a window closes it, a tap on its panel does not', () => {
  const game = startGame({ windows });
  const popup = game.open('SHOP_WIN');
  game.tap(popup.panel);
  expect(popup.stage).not.toBeNull();
  game.tapAt(10, 10);
  expect(popup.stage).toBeNull();
});

test('the dark behind windows comes and goes in a moment, and takes no touches once its window has left', () => {
  const game = startGame({ windows });
  const below = game.open('RANK_UI');
  const popup = game.open('SHOP_WIN');
  const layer = popup.parent;
  const dark = () => layer?.nodes.find(node => node.name === 'fading dark');
  expect(popup.mask?.alpha).toBeLessThan(1);
  // Even when every tween below a window is removed in the middle of the fade, its mask must still
  // become fully dark.
  UIUtil.removeTweensDeep(below);
  game.wait(100);
  expect([popup.mask?.alpha, below.mask?.alpha]).toEqual([1, 1]);
  popup.close();
  // The dark outlives its window for the fade. It keeps its full opacity at first but lets touches
  // through at once, or it would swallow taps meant for the window below.
  expect([popup.stage, dark()?.alpha, dark()?.touchable]).toEqual([null, 1, false]);
  game.frames(3);
  expect(dark()?.alpha).toBeLessThan(1);
  game.wait(100);
  expect([layer?.nodes, tweenTargets()]).toEqual([[below], []]);
  // A window that is hidden when it closes leaves no dark behind to fade.
  below.hide();
  below.close();
  expect(layer?.nodes).toEqual([]);
});

test.each([
  ['one that stays open keeps its mask', { closeOnMask: false }, true],
  ['a full screen has none', { hasMask: false }, false],
])('windows and masks: %s', (_, settings, masked) => {
  class Firm extends Popup {
    constructor() {
      super();
      // Set in the constructor, hence before the window reaches the stage and its mask is made.
      Object.assign(this, settings);
    }
  }
  const game = startGame({ windows: { SHOP_WIN: Firm } });
  const firm = game.open('SHOP_WIN');
  const click = vi.spyOn(GameGlobal.sound, 'playEffect');
  game.tapAt(10, 10);
  // Both stay open after the tap. The click sound tells whether a mask was there to take it.
  expect([firm.stage, firm.mask !== null, click.mock.calls.length > 0]).toEqual([game.stage, masked, masked]);
});

test('a window that comes back has one mask, as large as the stage is now', () => {
  const game = startGame();
  const popup = new Popup();
  popup.onMaskTap = vi.fn();
  game.stage.addChild(popup);
  popup.close();
  game.stage.height = 1600;
  game.stage.addChild(popup);
  // The panel and one mask make two children; a mask left from the first stay would make three.
  expect([popup.numChildren, popup.mask?.width, popup.mask?.height]).toEqual([2, 750, 1600]);
  game.tapAt(10, 1590);
  // A listener added again on each return would be called twice here.
  expect(popup.onMaskTap).toHaveBeenCalledTimes(1);
});

test('a window that fills the stage, and the mask of any, follow the turned phone', () => {
  class Screen extends Popup {
    override onEnter(): void {
      this.fitStage();
    }
  }
  const game = startGame({ windows: { SHOP_WIN: Popup, RANK_UI: Screen } });
  const [popup, screen] = [game.open('SHOP_WIN'), game.open('RANK_UI')];
  for (const height of [1600, 1400]) {
    game.stage.height = height;
    // The new size reaches the windows with the coming frames, not with the assignment.
    game.frames(2);
    expect([popup.mask?.height, screen.height]).toEqual([height, height]);
  }
});

test('windows update every frame and tick once a second, also while hidden', () => {
  const game = startGame({ windows });
  const popup = game.open('SHOP_WIN');
  // Opening brings the first update and tick at once, in this order, so a window doesn't stand
  // unfilled for a second.
  expect(popup.heard).toEqual(['show', 'update', 'tick']);
  popup.hide();
  // Starts the second anew, so that 2100 ms hold exactly two ticks. At 60 frames a second they
  // also hold about 126 updates.
  popup.tickInterval = 0;
  popup.heard.length = 0;
  game.wait(2100);
  expect(popup.heard.filter(step => step === 'tick')).toHaveLength(2);
  expect(popup.heard.length).toBeGreaterThan(120);
  popup.close();
  popup.heard.length = 0;
  game.wait(2000);
  expect(popup.heard).toEqual([]);
});

test('a window that its update closes does not tick any more', () => {
  class Brief extends Popup {
    override update(): void {
      this.close();
    }
  }
  const game = startGame({ windows: { SHOP_WIN: Brief } });
  // The `update` of this class writes nothing down, so a second entry could only be the tick that
  // must not come.
  expect(game.open('SHOP_WIN').heard).toEqual(['show']);
});

test('of several changes of visibility the last one counts, and only while the window is open', () => {
  const game = startGame({ windows });
  // Registered so that hiding the shop is to close other windows, which makes a hide that took
  // effect visible.
  GameGlobal.viewer.register('SHOP_WIN', Popup, null, { HIDE: 'CLOSE_OTHER' });
  const rank = game.open('RANK_UI');
  const shop = game.open('SHOP_WIN');
  shop.hide();
  shop.show();
  game.frames(2);
  // One comes from opening and one from the change back; the hide between them is overruled before
  // it counts.
  expect(shop.heard.filter(step => step === 'show')).toHaveLength(2);
  shop.hide();
  shop.close();
  game.frames(2);
  // The shop was closed before its hide took effect, so the other window is still there.
  expect(rank.stage).not.toBeNull();
});

test('what a window holds goes with it', async () => {
  const game = startGame();
  for (const name of ['own', 'late', 'other']) {
    assets.add({ name, type: 'text', url: name });
    // Files are stored under the address with its version, which is empty here.
    files.set(`${name}?v=`, bytesOf(name));
  }
  await Promise.all([assets.load('own'), assets.load('other')]);
  const popup = game.stage.addChild(new Popup());
  // One name is loaded, one was never loaded and one is empty; closing must cope with each. What
  // the window doesn't list stays loaded.
  popup.resources = ['own', 'late', ''];
  tween(popup.panel).to({ x: 100 }, 5000);
  const closed = vi.fn();
  popup.setCloseCallback(closed);
  popup.close();
  expect([assets.get('own'), assets.get('other'), popup.resources, tweenTargets()]).toEqual([
    undefined,
    'other',
    [],
    [],
  ]);
  expect(closed).toHaveBeenCalledTimes(1);
});

test('the panels of an activity count seconds from their first appearance to their first removal', () => {
  const game = startGame();
  const ticks = vi.fn();
  class Panel extends BaseActView {
    /**
     * Both panels share this function, so the single call below also proves that the panel that
     * was started but not added is silent.
     */
    override tick = ticks;
  }
  const never = new Panel();
  never.start();
  const panel = new Panel();
  panel.start();
  game.stage.addChild(panel);
  game.frames();
  expect(ticks).toHaveBeenCalledTimes(1);
  // Hiding doesn't stop the seconds: two more ticks make three. Removal does, and putting the
  // panel back doesn't revive them; it takes another start.
  panel.hidePanel();
  game.wait(2000);
  expect(ticks).toHaveBeenCalledTimes(3);
  panel.removeFromParent();
  game.stage.addChild(panel);
  game.wait(2000);
  expect(ticks).toHaveBeenCalledTimes(3);
  expect(clock.running.filter(({ receiver }) => receiver === panel)).toEqual([]);
  panel.start();
  game.frames();
  expect(ticks).toHaveBeenCalledTimes(4);
});
