/** The game's one clock: real time, timers and deferred calls. */
import { reportError } from '../display/Emitter.ts';
import { advanceTweens, stopAllTweens } from './Tween.ts';

export interface Timer {
  readonly id: number;
  readonly callback: () => void;
  readonly receiver: unknown;
  /** In ms; 0 for a timer that fires once. */
  readonly period: number;
  due: number;
}

interface Call {
  readonly callback: () => void;
  readonly receiver: unknown;
}

/** After so many ms without a frame the page counts as hidden, and timers no longer wait for frames. */
const FRAMELESS = 100;

/**
 * Timers fire at the start of the frame in which they are due, in the order they were started. While no frames
 * come (a hidden page), they fire by themselves, so heartbeats go on; deferred calls and tweens wait.
 */
class Clock {
  /** In the order they were started, which is also that of their ids. */
  private readonly timers = new Map<number, Timer>();
  private lastId = 0;
  private deferred: Call[] = [];
  private lastFrame = Number.NEGATIVE_INFINITY;
  private watch: ReturnType<typeof setInterval> | undefined;

  /** Real milliseconds since the page was opened; they run on while it is hidden, but not while a phone sleeps. */
  get now(): number {
    return performance.now();
  }

  /** Calls once, `delay` ms from now. The id is never 0. */
  after(delay: number, callback: () => void, receiver?: unknown): number {
    return this.start(delay, 0, callback, receiver);
  }

  /** Calls every `period` ms. Beats that were missed are made up for by a single one; the rhythm stays. */
  every(period: number, callback: () => void, receiver?: unknown): number {
    return this.start(period, Math.max(1, period), callback, receiver);
  }

  /** Ends a timer; an id that has ended, or none, is fine. */
  cancel(id: number | null | undefined): void {
    if (id) this.timers.delete(id);
  }

  isRunning(id: number): boolean {
    return this.timers.has(id);
  }

  /** Calls in the next frame, before its layout; a call deferred by a deferred call waits one frame more. */
  later(callback: () => void, receiver?: unknown): void {
    this.deferred.push({ callback, receiver });
  }

  /** Engine: the part of a frame that comes before frame events: due timers, deferred calls, tweens. */
  frame(): void {
    this.lastFrame = this.now;
    this.fireDue();
    const calls = this.deferred;
    this.deferred = [];
    for (const call of calls) run(call);
    advanceTweens(this.now);
  }

  /** The timers that run, for tests that look for forgotten ones. */
  get running(): readonly Timer[] {
    return [...this.timers.values()];
  }

  /** Ends all timers, deferred calls and tweens, so that the next test starts clean. */
  reset(): void {
    stopAllTweens();
    this.timers.clear();
    this.deferred = [];
    this.lastFrame = Number.NEGATIVE_INFINITY;
    clearInterval(this.watch);
    this.watch = undefined;
  }

  private start(delay: number, period: number, callback: () => void, receiver: unknown): number {
    const id = ++this.lastId;
    this.timers.set(id, { id, callback, receiver, period, due: this.now + delay });
    this.watch ??= setInterval(() => this.checkFrames(), FRAMELESS);
    return id;
  }

  private checkFrames(): void {
    if (this.now - this.lastFrame >= FRAMELESS) this.fireDue();
    if (this.timers.size > 0) return;
    clearInterval(this.watch);
    this.watch = undefined;
  }

  private fireDue(): void {
    const { now, lastId } = this;
    for (const timer of this.timers.values()) {
      // Started by one of these callbacks: it waits for the next frame.
      if (timer.id > lastId) break;
      if (timer.due > now) continue;
      if (timer.period === 0) this.timers.delete(timer.id);
      else timer.due += timer.period * (Math.floor((now - timer.due) / timer.period) + 1);
      run(timer);
    }
  }
}

function run(call: Call): void {
  try {
    call.callback.call(call.receiver);
  } catch (error) {
    reportError(error);
  }
}

export const clock = new Clock();
