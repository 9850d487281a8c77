/** Moves numbers of an object over time, step after step. */
import type { DisplayNode } from '../display/DisplayNode.ts';
import { reportError } from '../display/Emitter.ts';
import { type Ease, ease } from './ease.ts';

type NumbersOf<Target> = { [K in keyof Target as Target[K] extends number | null ? K : never]?: number };
/** What every node has stands beside the target's own, because TypeScript cannot list the members of `this`. */
type Numbers<Target> = NumbersOf<Target> | NumbersOf<DisplayNode>;
type Values<Target> = Partial<Target> | Partial<DisplayNode>;

interface Step {
  readonly duration: number;
  /** `share` of the step's time that has passed, 0 to 1; the last call of a step always has 1. */
  readonly run?: (share: number) => void;
}

const running = new Set<Tween<object>>();

/** The steps run one after another. A `to` starts from the values that it finds; a loop repeats its first round. */
export class Tween<Target extends object> {
  readonly target: Target;
  private readonly loop: boolean;
  private readonly steps: Step[] = [];
  private index = 0;
  /** When the current step began, in ms of the clock. */
  private began = performance.now();

  constructor(target: Target, loop: boolean) {
    this.target = target;
    this.loop = loop;
    running.add(this);
  }

  /** Moves numbers, constraints included, to these values within `duration` ms. */
  to(values: Numbers<Target>, duration: number, curve: Ease = ease.linear): this {
    const target = this.target as Record<string, number | null>;
    const ends = Object.entries(values as Record<string, number>);
    let ways: { key: string; start: number; end: number }[] | null = null;
    return this.add(duration, share => {
      ways ??= ends.map(([key, end]) => ({ key, start: target[key] ?? 0, end }));
      const part = curve(share);
      for (const { key, start, end } of ways) target[key] = share === 1 ? end : start + (end - start) * part;
    });
  }

  /** Writes values of any kind when the motion gets here: a text, a list of filters. */
  set(values: Values<Target>): this {
    return this.add(0, () => Object.assign(this.target, values));
  }

  wait(duration: number): this {
    return this.add(duration);
  }

  call(callback: () => void, receiver?: unknown): this {
    return this.add(0, () => callback.call(receiver));
  }

  stop(): void {
    running.delete(this);
  }

  /** Engine: does what is due at `now`. */
  advance(now: number): void {
    while (running.has(this)) {
      const step = this.steps[this.index];
      if (!step) {
        if (!this.loop || !this.startRound(now)) return;
        continue;
      }
      const passed = Math.max(0, now - this.began);
      const done = passed >= step.duration;
      try {
        step.run?.(done ? 1 : passed / step.duration);
      } catch (error) {
        reportError(error);
      }
      if (!done) return;
      this.began += step.duration;
      this.index++;
      if (this.index === this.steps.length && !this.loop) this.stop();
    }
  }

  /** Back to the first step; rounds that were missed as a whole (a hidden page) are left out. */
  private startRound(now: number): boolean {
    const round = this.steps.reduce((time, step) => time + step.duration, 0);
    if (round > 0) this.began += Math.floor((now - this.began) / round) * round;
    this.index = 0;
    return round > 0;
  }

  private add(duration: number, run?: Step['run']): this {
    this.steps.push({ duration: Math.max(0, duration), run });
    return this;
  }
}

/** Starts a motion; the steps are added to what it returns. */
export function tween<Target extends object>(
  target: Target,
  options: { loop?: boolean } = {},
): Tween<Target> {
  return new Tween(target, options.loop ?? false);
}

export function stopTweens(target: object): void {
  for (const motion of running) if (motion.target === target) motion.stop();
}

/** Stops the tweens of a node and of everything below it. */
export function stopTweensDeep(node: DisplayNode): void {
  for (const motion of running) if (isWithin(motion.target, node)) motion.stop();
}

export function stopAllTweens(): void {
  running.clear();
}

/** What is being moved, for tests that look for forgotten motions. */
export function tweenTargets(): readonly object[] {
  return [...running].map(motion => motion.target);
}

/** Engine: one frame of all tweens; those started meanwhile wait for the next one. */
export function advanceTweens(now: number): void {
  for (const motion of [...running]) motion.advance(now);
}

function isWithin(target: object, node: DisplayNode): boolean {
  for (let at: { parent?: object | null } | null = target; at; at = at.parent ?? null)
    if (at === node) return true;
  return false;
}
