/*
 * Opens windows, closes them again and compares what is alive afterwards with what was alive
 * before, so that timers, tweens, listeners, nodes and pictures that outlive their window are
 * called by name. The state before is taken by living(), and leftSince() lists what has been
 * added; the wait of FORGOTTEN between them lets pictures expire that are merely kept for a while.
 * Untidy shows that the search does find things, then the windows of the game go through it one by
 * one, and Busy goes through it for an hour. The last test looks at how pictures are counted as
 * used when they change their place.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { assets, clock, Group, Image, tween } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { startGame } from '#tests/game';
import { windows } from '#tests/gameWindows';
import { leftSince, living } from '#tests/leftovers';
import { samples } from '#tests/samples';

const { SC_SERVER_TIME } = ServerConst.MESSAGE_ID;

/** What stays on the stage by design: its name, which the rest of its line may follow. */
const KEPT = [
  // Made once; it lies on its layer until the next scene.
  'touch mask',
];

/** After so many ms the pictures of closed windows are out of memory. */
const FORGOTTEN = 30_000;

/** A window that begins everything that windows begin, and ends it if it is tidy. */
class Busy extends BaseView {
  protected tidy = true;
  private timer = 0;
  private readonly picture = this.addChild(new Image('bg_home_png'));

  override onEnter(): void {
    super.onEnter();
    GameGlobal.messager.addListener(MessageConst.PLAYER_DATA_CHANGE, this.refresh, this);
    GameGlobal.socket.addListener(SC_SERVER_TIME, this.refresh, this);
    // The number is kept, because the timer is the one thing that onExit ends by hand.
    this.timer = clock.every(1000, this.refresh, this);
    tween(this.picture, { loop: true }).to({ alpha: 0 }, 500);
  }
  /**
   * The listeners and the tween aren't ended here. The test of an hour expects none of them to
   * remain, so closing a window has to clear them.
   */
  override onExit(): void {
    if (this.tidy) clock.cancel(this.timer);
  }
  protected refresh(): void {}
}

/** And begins anew when it leaves. */
class Untidy extends Busy {
  protected override tidy = false;

  /**
   * Doesn't call super, so the timer from onEnter runs on. The rest hangs on things that outlive
   * the window: the messager, the socket, the stage and the browser.
   */
  override onExit(): void {
    GameGlobal.messager.addListener(MessageConst.PLAYER_DATA_CHANGE, this.refresh, this);
    GameGlobal.socket.addListener(SC_SERVER_TIME, this.refresh, this);
    // The name is what the report prints for the node and its tween.
    const spark = Object.assign(new Image('logo_png'), { name: 'spark' });
    tween(GameGlobal.stage.addChild(spark), { loop: true }).to({ rotation: 360 }, 500);
    GameGlobal.stage.on('touchBegin', this.onMaskTap, this);
    setInterval(() => {}, 1000);
  }
}

test('whatever a window leaves behind is found', async () => {
  const game = startGame({ windows: { RANK_UI: Untidy } });
  const before = living();
  const rank = game.open('RANK_UI');
  await game.loaded();
  rank.close();
  await game.loaded();
  game.wait(FORGOTTEN);
  // The background picture of the window is missing from this list, as it was forgotten in time.
  // The logo is on it because the spark still shows it.
  expect(leftSince(before)).toEqual([
    'timer refresh of Untidy',
    'tween of Image "spark"',
    'event PLAYER_DATA_CHANGE for refresh of Untidy',
    `reply ${SC_SERVER_TIME} for refresh of Untidy`,
    'touchBegin of Stage for Untidy',
    'node Image "spark"',
    'picture logo_png',
    // One is that of the game's clock.
    'timeout of the browser',
    'timeout of the browser',
  ]);
});

test.each(Object.keys(windows) as ViewId[])('%s leaves nothing behind', async id => {
  const game = startGame({ windows, road: { LoginCtrl, GameCtrl }, frameTime: 100 });
  new MainEntry();
  // Any window may show a tip, and the first one stays ready for others.
  GameGlobal.tips.tip('…');
  game.wait(FORGOTTEN);
  // Taken after the tip has been shown and waited for, so that what it leaves counts as there
  // before.
  const before = living();
  GameGlobal.viewer.open(id, ...((samples[id] ?? []) as never[]));
  // Gives the window two seconds to begin what it begins late.
  game.wait(2000);
  await game.loaded();
  GameGlobal.viewer.closeAll();
  GameGlobal.viewer.close(id, true);
  game.wait(FORGOTTEN);
  // A kept name counts only in its quotes, so a longer name that merely contains it is still
  // reported.
  expect(leftSince(before).filter(line => !KEPT.some(name => line.includes(`"${name}"`)))).toEqual([]);
});

test('an hour with windows opening and closing leaves nothing behind', async () => {
  const game = startGame({ windows: { SHOP_WIN: Busy, RANK_UI: Busy, SETTING_WIN: Busy }, frameTime: 250 });
  const before = living();
  const { viewer } = GameGlobal;
  // Steps of six seconds, matched by the wait of 6000 ms below: 600 rounds with three windows
  // each. Chance decides between toggling and opening, so a window may also be opened while it is
  // open.
  for (let second = 0; second < 3600; second += 6) {
    for (const id of ['SHOP_WIN', 'RANK_UI', 'SETTING_WIN'] as const) {
      if (Math.random() < 0.5) viewer.toggle(id);
      else game.open(id);
    }
    await game.loaded();
    game.wait(6000);
  }
  viewer.closeAll();
  game.wait(FORGOTTEN);
  expect([leftSince(before), assets.loadedSheets]).toEqual([[], []]);
});

test('a picture that is put elsewhere while it is being removed stays in sight', async () => {
  const game = startGame();
  const [first, second] = [new Group(), new Group()].map(group => game.stage.addChild(group)) as [
    Group,
    Group,
  ];
  const logo = first.addChild(new Image('logo_png'));
  await game.loaded();
  // Moves the logo in the midst of its removal. With once, the later removal from the second group
  // isn't answered in the same way.
  logo.once('removed', () => second.addChild(logo));
  first.removeChild(logo);
  await game.loaded();
  // The end of the first removal must not mark the picture as unused, since it is on the stage
  // again by then.
  expect([logo.parent, assets.loadedSheets.map(({ used }) => used)]).toEqual([second, [true]]);
  second.removeChild(logo);
  // Unused at once, but still loaded: the sheet stays in the list until its time is over.
  expect(assets.loadedSheets.map(({ used }) => used)).toEqual([false]);
});
