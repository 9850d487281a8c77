/** A texture as large as its node, whatever its own size, so that the node's scale stays free for game code. */
import {
  BatchableSprite,
  type Batcher,
  type BoundsData,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type RenderPipe,
  Sprite,
  type Texture,
} from 'pixi.js';

export class FittedSprite extends Sprite {
  override readonly renderPipeId: string = 'fittedSprite';
  /** What the renderer draws. */
  readonly quad = new Quad();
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

/** Four corners in the renderer's buffer: place, place in the texture, colour and texture of each. */
class Quad extends BatchableSprite {
  private drawnTexture: Texture | null = null;
  private drawnColour = 0;

  /** All of it is about to be written. */
  remember(): void {
    this.drawnTexture = this.texture;
    this.drawnColour = this.color;
  }

  /** Most pictures that change only move: then the four places are all that has to be written. */
  update(): void {
    const batcher = this._batcher as Batcher;
    if (this.texture !== this.drawnTexture || this.color !== this.drawnColour) {
      this.remember();
      batcher.updateElement(this);
      return;
    }
    const { a, b, c, d, tx, ty } = this.transform;
    const { maxX, maxY } = this.bounds;
    const places = batcher.attributeBuffer.float32View;
    const at = this._attributeStart;
    const x1 = a * maxX + tx;
    const y1 = b * maxX + ty;
    const x3 = c * maxY;
    const y3 = d * maxY;
    places[at] = tx;
    places[at + 1] = ty;
    places[at + 6] = x1;
    places[at + 7] = y1;
    places[at + 12] = x1 + x3;
    places[at + 13] = y1 + y3;
    places[at + 18] = tx + x3;
    places[at + 19] = ty + y3;
    batcher.dirty = true;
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
    quad.remember();
    this.renderer.renderPipes.batch.addToBatch(quad, instructions);
  }

  updateRenderable({ quad }: FittedSprite): void {
    quad.update();
  }

  /** False when the batch can take the texture as it is. */
  validateRenderable({ quad, texture }: FittedSprite): boolean {
    return !quad._batcher.checkAndUpdateTexture(quad, texture);
  }

  destroy(): void {}
}

extensions.add(FittedSpritePipe);
