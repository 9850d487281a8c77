/** Draws a piece of a clip or an armature: a great part of all that moves on the screen. */
import { Matrix, type Texture } from 'pixi.js';
import { FittedSprite } from '../display/FittedSprite.ts';

export class PieceSprite extends FittedSprite {
  /** From the piece's origin to its top left corner. */
  private left = 0;
  private top = 0;

  wear(texture: Texture): void {
    if (texture === this.texture) return;
    const { width, height, defaultAnchor } = texture;
    this.texture = texture;
    this.fit(width, height);
    this.left = -width * (defaultAnchor?.x ?? 0);
    this.top = -height * (defaultAnchor?.y ?? 0);
  }

  /** The piece's origin lies on the bone. Pixi would take the matrix apart and put it together again. */
  follow({ a, b, c, d, tx, ty }: Matrix = Matrix.IDENTITY): void {
    const { left, top } = this;
    this.localTransform.set(a, b, c, d, a * left + c * top + tx, b * left + d * top + ty);
    this._onUpdate();
  }

  override updateLocalTransform(): void {}
}
