/** A hero who is presented to the player: now and then it shows what it can do. */
import { clock } from '#engine';
import { HeroAnim } from './HeroAnim.ts';

/** Milliseconds from one attack to the next: at least, and how much more by chance. */
const REST = 3000;
const MORE_REST = 2000;

export class PosingHero extends HeroAnim {
  private timer = 0;

  /** `model` is the id of the figure. */
  present(model: number): void {
    this.playFigure(model, () => this.rest(), true);
  }

  private rest(): void {
    clock.cancel(this.timer);
    this.playIdle();
    this.timer = clock.after(REST + MORE_REST * Math.random(), () =>
      this.playAttack(false, () => this.rest()),
    );
  }

  override release(): void {
    clock.cancel(this.timer);
    super.release();
  }
}
