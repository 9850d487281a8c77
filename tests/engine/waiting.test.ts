/*
 * Starts a game on fake time and checks countdowns on labels and the blocking of touches. Ends are
 * reckoned from the server's time at the moment of the call, and `game.wait` moves on from there.
 * An empty `clock.running` shows that nothing keeps running once the work is over.
 */
import { expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { blockTouches } from '#core/viewer/blockTouches';
import { Button, clock, Label } from '#engine';
import { startGame } from '#tests/bench/game';

/** Seconds of the server's time, so many from now. */
const inSeconds = (seconds: number) => Util.serverNow() / 1000 + seconds;

test('a countdown follows the server, and tells its end once', () => {
  const game = startGame();
  const label = game.stage.addChild(new Label());
  const done = vi.fn();
  // 90,000 seconds are 86,400 + 3,600: one day and one hour.
  countDown(label, inSeconds(90_000), { done });
  expect(label.text).toBe('01天01时');
  // Takes the place of the first countdown on this label. Seconds are rounded up, so 3.5 reads as
  // 4 and zero appears only at the true end.
  countDown(label, inSeconds(3.5), { text: Util.formatCountdown, done });
  const texts = [0, 500, 1000, 1000, 1000].map(time => {
    game.wait(time);
    return `${label.text} ${done.mock.calls.length}`;
  });
  expect(texts).toEqual(['00:00:04 0', '00:00:03 0', '00:00:02 0', '00:00:01 0', '00:00:00 1']);
  // 100,000 seconds, longer than the replaced countdown had to go; were it still alive, `done`
  // would be called a second time.
  game.wait(100_000_000 / 1000);
  label.removeFromParent();
  game.stage.addChild(label);
  // An end that has already passed when the countdown is set calls nothing, so the count stays at
  // 1.
  countDown(label, inSeconds(-1), { done });
  expect([done.mock.calls.length, clock.running]).toEqual([1, []]);
});

test('a countdown ends on a hidden page, and rests without its label', () => {
  const game = startGame();
  const label = game.stage.addChild(new Label());
  const done = vi.fn();
  countDown(label, inSeconds(2), { done });
  game.setHidden(true);
  game.wait(2500);
  expect(done).toHaveBeenCalledTimes(1);
  game.setHidden(false);

  countDown(label, inSeconds(2), { done });
  label.removeFromParent();
  expect(clock.running).toEqual([]);
  game.wait(5000);
  expect(done).toHaveBeenCalledTimes(1);
  // The end fell due while the label was off the stage, where nothing ran. It is made up for as
  // soon as the label returns.
  game.stage.addChild(label);
  expect([done.mock.calls.length, label.text]).toEqual([2, '00:00:00']);
});

test('touches come through again after the last animation, its window, or the time limit', () => {
  class Page extends BaseView {}
  const game = startGame({ windows: { SHOP_WIN: Page } });
  GameGlobal.viewer.initLayers();
  const tapped = vi.fn();
  const button = new Button();
  button.width = button.height = 100;
  const gets = () => {
    const before = tapped.mock.calls.length;
    game.tapAt(50, 50);
    return tapped.mock.calls.length > before;
  };
  GameGlobal.viewer.getLayer(1)?.addChild(button).on('tap', tapped);
  const page = game.open('SHOP_WIN');
  // The open page would otherwise lie over the button and could take the taps itself.
  page.removeChildren();
  expect(gets()).toBe(true);

  const [first, second] = [blockTouches(button), blockTouches(button)];
  first();
  // Letting go twice counts once; otherwise this call would lift the second block as well.
  first();
  expect(gets()).toBe(false);
  second();
  expect(gets()).toBe(true);
  blockTouches(page);
  expect(gets()).toBe(false);
  page.close();
  expect(gets()).toBe(true);
  blockTouches(button);
  // This block is never let go, so only the time limit can lift it, and that has passed after 5100
  // ms.
  game.wait(5100);
  expect([gets(), clock.running]).toEqual([true, []]);
});
