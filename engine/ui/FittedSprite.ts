/** A texture as large as its node, whatever its own size, so that the node's scale stays free for game code. */
import {
  BatchableSprite,
  type BoundsData,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type RenderPipe,
  Sprite,
} from 'pixi.js';

export class FittedSprite extends Sprite {
  override readonly renderPipeId: string = 'fittedSprite';
  /** What the renderer draws. */
  readonly quad = new BatchableSprite();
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

/**
 * Pixi's own way to draw sprites looks up the quad of each in a table in every frame in which the sprite has moved.
 * Most of what a game shows are pictures: without that, they cost no more than bare sprites, nodes and all.
 */
class FittedSpritePipe implements RenderPipe<FittedSprite> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'fittedSprite' } as const;

  private readonly renderer: Renderer;

  constructor(renderer: Renderer) {
    this.renderer = renderer;
  }

  addRenderable(sprite: FittedSprite, instructions: InstructionSet): void {
    const { quad } = sprite;
    quad.renderable = sprite;
    quad.transform = sprite.groupTransform;
    quad.texture = sprite.texture;
    quad.bounds = sprite.visualBounds;
    this.renderer.renderPipes.batch.addToBatch(quad, instructions);
  }

  updateRenderable({ quad }: FittedSprite): void {
    quad._batcher.updateElement(quad);
  }

  /** False when the batch can take the texture as it is. */
  validateRenderable({ quad, texture }: FittedSprite): boolean {
    return !quad._batcher.checkAndUpdateTexture(quad, texture);
  }

  destroy(): void {}
}

extensions.add(FittedSpritePipe);
