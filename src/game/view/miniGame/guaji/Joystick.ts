/** The pad that steers the hero: the thumb follows the finger, and tells where it points from where it began. */
import type { Group, Image, NodeEvent, Place, Touch } from '#engine';
import { stopTweens, tween } from '#engine';
import { within } from '#game/view/common/map/steps';

/** Points from the middle, and the time that the thumb takes. */
const WAY = 70;
const GLIDE = 100;

const REST: Place = { x: 0, y: 0 };

export class Joystick {
  /** The longer of its sides is 1 as soon as the finger has moved a point. */
  direction: Readonly<Place> = REST;

  private readonly pad: Group & { readonly thumbImg: Image };
  private readonly onRest: () => void;
  private start: Readonly<Place> | null = null;

  constructor(pad: Group & { readonly thumbImg: Image }, onRest: () => void) {
    this.pad = pad;
    this.onRest = onRest;
    pad.on('touchBegin', ({ data: { stageX: x, stageY: y } }) => {
      this.start = { x, y };
    });
    pad.on('touchMove', this.follow, this);
    for (const type of ['touchEnd', 'touchCancel', 'releaseOutside'] as const)
      pad.on(type, this.release, this);
  }

  private follow({ data: { stageX, stageY } }: NodeEvent<Touch>): void {
    if (!this.start) return;
    const [dx, dy] = [stageX - this.start.x, stageY - this.start.y];
    const most = Math.max(1, Math.abs(dx), Math.abs(dy));
    this.direction = { x: dx / most, y: dy / most };
    const { pad } = this;
    const finger = pad.fromStage(stageX, stageY);
    // Over the pad the thumb lies under the finger.
    if (pad.contains(finger.x, finger.y)) this.glide(finger);
    else this.glide(this.placeOf(this.direction));
  }

  private placeOf({ x, y }: Readonly<Place>): Place {
    return { x: this.pad.width / 2 + WAY * x, y: this.pad.height / 2 + WAY * y };
  }

  release(): void {
    if (!this.start) return;
    this.start = null;
    this.direction = REST;
    this.glide(this.placeOf(REST));
    this.onRest();
  }

  private glide({ x, y }: Readonly<Place>): void {
    const { pad } = this;
    const { thumbImg } = pad;
    const { height, width } = thumbImg;
    stopTweens(thumbImg);
    tween(thumbImg).to(
      {
        x: within(x - width / 2, 0, pad.width - width),
        y: within(y - height / 2, 0, pad.height - height),
      },
      GLIDE,
    );
  }
}
