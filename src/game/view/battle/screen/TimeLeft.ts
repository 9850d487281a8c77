/**
 * How long players still wait for the end of a battle that has a limit. The battle counts only its own time, and stands still
 * whenever something is shown, so the count reckons with as many pauses as there were so far.
 */

import { SECOND } from '#data/const/time';
import type { Battle } from '#rules/battle/Battle';

/** Milliseconds of pauses for each of the battle, at the usual speed: what the first count goes by. */
const USUAL_PAUSES = 0.65;
/** Milliseconds of a battle that this weighs as much as. */
const WEIGHT = 40_000;
/** In the last milliseconds of a battle hardly any pause begins. */
const WITHOUT_PAUSES = 5000;
/** The count runs by so much slower or faster than time, rather than to jump. */
const [SLOWEST, FASTEST] = [0.6, 1.6];

export class TimeLeft {
  private shown = Number.POSITIVE_INFINITY;
  private waited = 0;
  private limit = 0;

  begin(): void {
    this.shown = Number.POSITIVE_INFINITY;
    this.waited = 0;
  }

  /** So many real milliseconds have gone by since the fight was asked last. */
  pass(passed: number, { time, timeLeft }: Pick<Battle, 'time' | 'timeLeft'>, speed: number): void {
    this.waited += passed;
    const pauses = this.waited - time + (WEIGHT * USUAL_PAUSES) / speed;
    const share = Math.max(0, pauses) / (time + WEIGHT);
    const expected = Math.max(0, timeLeft) + share * Math.max(0, timeLeft - WITHOUT_PAUSES);
    // With a new wave, a new limit may begin.
    const isNew = timeLeft > this.limit || !Number.isFinite(this.shown);
    this.limit = timeLeft;
    if (isNew) {
      this.shown = expected;
      return;
    }
    const pace = expected > 0 ? this.shown / expected : FASTEST;
    this.shown = Math.max(0, this.shown - passed * Math.min(FASTEST, Math.max(SLOWEST, pace)));
  }

  /** Infinite for battles without a limit. */
  get seconds(): number {
    return Math.ceil(this.shown / SECOND);
  }
}
