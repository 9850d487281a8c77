/** The halo that turns behind the feet of a player's own character. */
import { Group, Image, stopTweens, tween } from '#engine';

/** Milliseconds for a turn. */
const TURN = 2000;

export class HeroGHcompItem extends Group {
  private readonly image = this.addChild(new Image());

  constructor(source = '') {
    super();
    // It turns around the point where it is placed.
    this.width = this.height = 1;
    this.image.centerX = 0;
    this.image.centerY = 0;
    this.setImage(source);
  }

  setImage(source: string): void {
    this.image.source = source;
  }

  start(): void {
    this.stop();
    this.image.rotation = 0;
    tween(this.image, { loop: true }).to({ rotation: 360 }, TURN);
  }

  stop(): void {
    stopTweens(this.image);
  }
}
