/**
 * The base of the panels inside an activity window: made once, added, and then shown and hidden by its tabs. Like windows
 * they hear news with `listen` in their constructor.
 */
import { Component, clock, stopTweensDeep } from '#engine';
import { keepFresh } from '../fresh.ts';

const TICK_INTERVAL = 1000;

export class BaseActView extends Component {
  /** The timer of `tick`: it runs from the first time on the stage to the first removal, also while hidden. */
  interval = 0;

  constructor() {
    super();
    this.once('added', this.startTicks, this);
    this.on('removed', this.onRemoved, this);
    keepFresh(this, this.refresh);
  }

  /** Its window calls it when it adds the panel. Panels fetch their model and fill their parts here. */
  start(): void {
    this.once('frame', this.tick, this);
  }

  /** The player has chosen its tab, or the window has opened with it: a time to ask the server for more. */
  enter(): void {}

  refresh(): void {}

  /** For countdowns. */
  tick(): void {}

  hidePanel(): void {
    this.visible = false;
  }

  /** Its tweens end with it, like those of windows. */
  onRemoved(): void {
    clock.cancel(this.interval);
    stopTweensDeep(this);
  }

  private startTicks(): void {
    this.interval = clock.every(TICK_INTERVAL, this.tick, this);
  }
}
