/** A joystick on the screen. Its owner takes the touches, moves it under the finger and reads where it points. */
import { Component, type Group, type Place } from '#engine';

export interface CommonTouch extends Skin<'JoystickSkin'> {}
export class CommonTouch extends Component {
  private readonly rest: Place = { x: 0, y: 0 };
  /** From the middle to the thumb, in points. */
  private readonly vector: Place = { x: 0, y: 0 };
  private readonly radius: number;

  constructor() {
    super();
    this.skinName = 'JoystickSkin';
    this.radius = this.baseImg.width / 2;
    this.pivotX = this.pivotY = this.radius;
    this.touchable = this.childrenTouchable = false;
  }

  /** Its middle rests at x and y. */
  init(parent: Group | null | undefined, x = 0, y = 0): void {
    parent?.addChild(this);
    this.rest.x = x;
    this.rest.y = y;
    this.reset();
  }

  reset(): void {
    this.moveTo(this.rest.x, this.rest.y);
    this.point(0, 0);
  }

  moveTo(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  /** The finger is at x and y. The thumb may leave the ring towards its corners, but not straight over its edge. */
  onMove(x: number, y: number): void {
    const [dx, dy] = [x - this.x, y - this.y];
    const isFar = Math.max(Math.abs(dx), Math.abs(dy)) > this.radius;
    const share = isFar ? this.radius / Math.hypot(dx, dy) : 1;
    this.point(dx * share, dy * share);
  }

  /** The same object at all times. */
  getVector(): Readonly<Place> {
    return this.vector;
  }

  destroy(): void {
    this.removeFromParent();
  }

  private point(x: number, y: number): void {
    this.vector.x = x;
    this.vector.y = y;
    this.thumbImg.x = x + this.radius;
    this.thumbImg.y = y + this.radius;
  }
}
