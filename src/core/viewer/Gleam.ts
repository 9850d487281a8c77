/** A light that runs over the main button of a window now and then. Skins have it as `<custom is="Gleam" />`. */
import { ease, Group, Image, stopTweens, tween } from '#engine';

/** In ms. */
const REST = 5200;
const RUN = 900;

export class Gleam extends Group {
  private readonly light = new Image('btn_gleam_png');
  private share = 0;

  constructor() {
    super();
    this.touchable = false;
    this.addChild(this.light);
    this.light.visible = false;
    this.way = 0;
    this.on('added', () => tween<Gleam>(this, { loop: true }).wait(REST).to({ way: 1 }, RUN, ease.sineInOut));
    this.on('removed', () => {
      stopTweens(this);
      this.way = 0;
    });
  }

  /** How far it has come, from 0 to 1; at both ends it is clear. */
  get way(): number {
    return this.share;
  }
  set way(share: number) {
    this.share = share;
    this.light.x = share * (this.width - this.light.width);
    // After its first run it stays, clear: to hide and show it would cost a new order of drawing each time.
    if (share > 0) this.light.visible = true;
    this.light.alpha = share < 1 ? Math.sin(share * Math.PI) : 0;
  }
}
