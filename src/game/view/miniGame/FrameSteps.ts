/**
 * Heroes of the mini games go so many points in each of sixty frames a second, while others go by the clock. A phone that draws
 * fewer frames makes several steps in one, so that its player is as fast as everybody else.
 */
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';

/** After a longer break, the game goes on where it was. */
const MOST = 6;

export class FrameSteps {
  private last = 0;

  /** Once in every frame. */
  take(step: () => void): void {
    const passed = this.last > 0 ? Math.round((clock.now - this.last) / UIUtil.frameTime) : 1;
    this.last = clock.now;
    for (let left = Math.max(1, Math.min(MOST, passed)); left > 0; left--) step();
  }
}
