/*
 * Runs tweens on fake time and checks values in mid-step, loops, stopping and the easing curves.
 * Time moves only through `pass`, which advances the fake timers and then asks the clock for a
 * frame. A test can therefore choose frames that fall inside, between or far beyond the steps.
 * `tweenTargets` shows which objects still have a tween.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DisplayNode } from '../../engine/display/DisplayNode.ts';
import { Group } from '../../engine/display/Group.ts';
import { clock } from '../../engine/time/Clock.ts';
import { ease } from '../../engine/time/ease.ts';
import { stopAllTweens, stopTweens, stopTweensDeep, tween, tweenTargets } from '../../engine/time/Tween.ts';

function pass(ms: number): void {
  vi.advanceTimersByTime(ms);
  clock.frame();
}

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  clock.reset();
  vi.useRealTimers();
});

test('steps run one after another and lose no time between frames', () => {
  const node = new DisplayNode();
  const done = vi.fn();
  tween(node)
    .to({ x: 100 }, 100)
    .wait(50)
    .set({ name: 'there', filters: [[1]] })
    .to({ x: 0, alpha: 0 }, 100)
    .call(done);
  // The steps lie at 0 to 100, 100 to 150 and 150 to 250 ms. The frames come at 50, 130, 175 and
  // 250, so the third one is 25 ms into the last move: 100 - 25 = 75.
  pass(50);
  expect(node.x).toBe(50);
  pass(80);
  expect([node.x, node.name]).toEqual([100, '']);
  pass(45);
  expect([node.x, node.name, node.filters]).toEqual([75, 'there', [[1]]]);
  expect(node.alpha).toBeCloseTo(0.75);
  pass(75);
  expect([node.x, node.alpha]).toEqual([0, 0]);
  expect(done).toHaveBeenCalledOnce();
  expect(tweenTargets()).toEqual([]);
});

test('constraints move like any number', () => {
  const group = new Group();
  group.width = 400;
  const banner = group.addChild(new DisplayNode());
  banner.width = 100;
  banner.centerX = -1000;
  tween(banner).to({ centerX: 0 }, 300, ease.quadOut);
  pass(150);
  // Halfway, quadOut has reached 1 - 0.5 * 0.5 = 0.75, so 750 of the 1000 are done. At the end the
  // banner is centred: (400 - 100) / 2 = 150.
  expect(banner.centerX).toBe(-250);
  pass(150);
  expect(banner.x).toBe(150);
});

test('a loop repeats its first round, and a long sleep costs one round', () => {
  const rays = { rotation: 30 };
  const round = vi.fn();
  tween(rays, { loop: true }).to({ rotation: 390 }, 1000).call(round);
  pass(1250);
  // The second round starts from 30 again, not from 390: a quarter of it gives 30 + 90 = 120. The
  // hour that follows is 3600 full rounds, yet the callback comes only once more.
  expect(rays.rotation).toBe(120);
  pass(3_600_000);
  expect(rays.rotation).toBe(120);
  expect(round).toHaveBeenCalledTimes(2);
});

test('a callback may stop or replace its own tween', () => {
  const node = new DisplayNode();
  // Stops the very tween that is calling it and starts one that calls it again. If the new tween
  // ran within the same frame, this would never end.
  const walk = () => {
    stopTweens(node);
    tween(node).call(walk).to({ x: 10 }, 10);
  };
  tween(node).call(walk).to({ y: 10 }, 10);
  pass(20);
  expect([node.x, node.y]).toEqual([0, 0]);
  expect(tweenTargets()).toEqual([node]);
});

test('tweens stop by target, by subtree or all at once, and timers go on', () => {
  const window = new Group();
  const row = window.addChild(new Group());
  const icon = row.addChild(new DisplayNode());
  const other = { value: 0 };
  for (const node of [window, row, icon]) tween(node).to({ alpha: 0 }, 100);
  tween(other).to({ value: 1 }, 100);
  const tick = vi.fn();
  clock.after(100, tick);

  // Only the icon itself is stopped here; `stopTweensDeep` takes a node with everything below it
  // and leaves the window above alone.
  stopTweens(icon);
  expect(tweenTargets()).toEqual([window, row, other]);
  stopTweensDeep(row);
  expect(tweenTargets()).toEqual([window, other]);
  stopAllTweens();
  pass(100);
  expect([window.alpha, other.value]).toEqual([1, 0]);
  expect(tick).toHaveBeenCalled();
});

test.each(Object.entries(ease))('%s begins at 0 and ends at 1', (_name, curve) => {
  // Compared closely rather than exactly, since a curve may miss its ends by a rounding error.
  expect(curve(0)).toBeCloseTo(0);
  expect(curve(1)).toBeCloseTo(1);
});
