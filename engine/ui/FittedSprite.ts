/** A texture as large as its node, whatever its own size, so that the node's scale stays free for game code. */
import { type BoundsData, Sprite } from 'pixi.js';

export class FittedSprite extends Sprite {
  private readonly box: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  fit(width: number, height: number): void {
    if (width === this.box.maxX && height === this.box.maxY) return;
    this.box.maxX = width;
    this.box.maxY = height;
    this.onViewUpdate();
  }

  /** Where Pixi draws it. */
  override get visualBounds(): BoundsData {
    return this.box;
  }

  protected override updateBounds(): void {
    Object.assign(this._bounds, this.box);
  }
}
