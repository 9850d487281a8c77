/** Stars around the reels: a light runs around them twice and goes out. */
import { clock, type DisplayNode, type Group } from '#engine';

const DARK = 0.25;

export class StarRing {
  private readonly owner: Group;
  private readonly stars: readonly DisplayNode[];

  /** The upper row from left to right, then the lower one back. */
  constructor(owner: Group, upper: Group, lower: Group) {
    this.owner = owner;
    this.stars = [...upper.children, ...lower.children.toReversed()];
  }

  /** Milliseconds for both rounds. */
  run(time: number, step = 0): void {
    const count = this.stars.length;
    this.light(step > 2 * count ? -1 : step % count);
    if (step <= 2 * count && this.owner.stage)
      clock.after(time / count / 2, () => this.run(time, step + 1), this);
  }

  private light(lit: number): void {
    for (const [i, star] of this.stars.entries()) star.alpha = i === lit ? 1 : DARK;
  }
}
