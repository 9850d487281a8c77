/** A bullet of the lane runner; it flies up its lane. */
import { Image } from '#engine';

export class MiniGame4BulletItem extends Image {
  data: { readonly attack?: number } = {};

  constructor() {
    super('mini_arrow_png');
    this.pivotX = this.width / 2;
    this.pivotY = this.height / 2;
    this.touchable = false;
  }

  get attack(): number {
    return this.data.attack ?? 0;
  }
}
