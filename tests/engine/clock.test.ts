/*
 * Drives the shared `clock` by hand: fake timers move the time, and `clock.frame()` stands for a
 * drawn frame. Callbacks write to `log`, so both the order and the number of calls can be
 * compared. Since the clock is one object for all tests, it is reset after each of them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { onHandlerError } from '../../engine/display/Emitter.ts';
import { clock } from '../../engine/time/Clock.ts';

const FRAME = 1000 / 60;
let log: string[];

const say = (text: string) => () => {
  log.push(text);
};

/** Lets `ms` pass with a frame every sixtieth of a second. */
function play(ms: number): void {
  // Stops at a thousandth and not at zero, so that a rest left by rounding does not add a frame.
  for (let rest = ms; rest > 0.001; rest -= FRAME) {
    vi.advanceTimersByTime(Math.min(rest, FRAME));
    clock.frame();
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  log = [];
});

afterEach(() => {
  clock.reset();
  onHandlerError(null);
  vi.useRealTimers();
});

test('timers due in one frame fire in the order they were started', () => {
  // Both fall due within one frame of 16.7 ms, and there the order of starting counts, not the due
  // time.
  clock.after(12, say('late'));
  clock.after(3, say('early'));
  play(FRAME);
  expect(log).toEqual(['late', 'early']);
});

test('an interval keeps its beat over frames of any length', () => {
  const beats: number[] = [];
  const start = clock.now;
  clock.every(100, () => beats.push(Math.floor((clock.now - start) / 100)));
  // The frames end at 130, 190, 220, 315, 405 and 503 ms. The one at 190 has no beat due. Counting
  // 100 ms from each call instead would skip beats: after 130 the next would come at 315.
  for (const frame of [130, 60, 30, 95, 90, 98]) {
    vi.advanceTimersByTime(frame);
    clock.frame();
  }
  expect(beats).toEqual([1, 2, 3, 4, 5]);
});

test('on a hidden page time runs on, timers fire without frames, and deferred calls wait', () => {
  clock.frame();
  const before = clock.now;
  clock.every(1000, say('heartbeat'));
  clock.later(say('deferred'));
  // Time passes here without a single frame.
  vi.advanceTimersByTime(3050);
  expect(clock.now - before).toBe(3050);
  expect(log).toEqual(['heartbeat', 'heartbeat', 'heartbeat']);
  clock.frame();
  expect(log.slice(3)).toEqual(['deferred']);
});

test('what fell due while the whole page slept fires once on return, in step with the old beat', () => {
  clock.every(1000, say('tick'));
  clock.after(500, say('once'));
  // The system stopped the page: its clock went on, nothing else did.
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_400);
  clock.frame();
  // Sixty beats were missed, but only one call is made up for.
  expect(log).toEqual(['tick', 'once']);
  // The next beat is due at 61,000 ms, which is 600 after the return at 60,400. One millisecond
  // earlier nothing may fire.
  vi.mocked(performance.now).mockReturnValue(performance.now() + 599);
  clock.frame();
  expect(log).toHaveLength(2);
  vi.mocked(performance.now).mockReturnValue(performance.now() + 1);
  clock.frame();
  expect(log).toHaveLength(3);
});

test('what a callback starts or defers waits for the next frame, what it cancels is not called', () => {
  clock.after(0, () => {
    clock.after(0, say('second timer'));
    // `doomed` is due in this same frame and already on its way, yet must not be called.
    clock.cancel(doomed);
    clock.later(() => clock.later(say('deferred twice')));
  });
  const doomed = clock.after(0, say('cancelled'));
  clock.frame();
  expect(log).toEqual([]);
  clock.frame();
  expect(log).toEqual(['second timer', 'deferred twice']);
});

test('an error in one callback is reported and stops nothing else', () => {
  const errors: unknown[] = [];
  onHandlerError(error => errors.push(error));
  const fail = () => {
    throw new Error('broken');
  };
  clock.every(10, fail);
  clock.after(10, say('timer'));
  clock.later(fail);
  clock.later(say('deferred'));
  play(FRAME);
  expect(log).toEqual(['timer', 'deferred']);
  expect(errors).toHaveLength(2);
  // The interval survives its own error; the single timer is done and gone.
  expect(clock.running).toHaveLength(1);
});
