/** Draws a piece of a clip or an armature: a great part of all that moves on the screen. */
import type { Matrix, Texture } from 'pixi.js';
import { FittedSprite } from '../display/FittedSprite.ts';

export class PieceSprite extends FittedSprite {
  /** The piece's origin lies on the sprite's place. */
  wear(texture: Texture): void {
    if (texture === this.texture) return;
    const { width, height, defaultAnchor } = texture;
    this.texture = texture;
    this.fit(width, height, -width * (defaultAnchor?.x ?? 0), -height * (defaultAnchor?.y ?? 0));
  }

  /** Stands as a bone does. Pixi would take the matrix apart and put it together again. */
  follow(bone: Matrix): void {
    this.localTransform.copyFrom(bone);
    this._onUpdate();
  }

  override updateLocalTransform(): void {}
}
