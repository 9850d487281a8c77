/** A texture as large as its node, whatever its own size, so that the node's scale stays free for game code. */
import {
  BatchableSprite,
  type Batcher,
  type BoundsData,
  ExtensionType,
  extensions,
  type InstructionSet,
  type ObservablePoint,
  type Renderer,
  type RenderPipe,
  Sprite,
  type Texture,
} from 'pixi.js';

export class FittedSprite extends Sprite {
  override readonly renderPipeId: string = 'fittedSprite';
  private readonly box: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  /** What the renderer draws. */
  readonly quad = new Quad(this, this.box);

  /** Something other than the place has changed since it was drawn. */
  private isReshaped = true;
  /** From the place to where the drawing begins: with the turning point, and the turn and size that it has. */
  private shiftX = 0;
  private shiftY = 0;

  override _onUpdate(point?: ObservablePoint): void {
    if (point !== this._position) this.isReshaped = true;
    super._onUpdate(point);
  }

  /** Pictures that only move, as most that change do, keep the rest of their matrix. */
  override updateLocalTransform(): void {
    const { localTransform, _position: place } = this;
    if (this.isReshaped) {
      this.isReshaped = false;
      super.updateLocalTransform();
      this.shiftX = localTransform.tx - place.x;
      this.shiftY = localTransform.ty - place.y;
    } else {
      localTransform.tx = place.x + this.shiftX;
      localTransform.ty = place.y + this.shiftY;
    }
  }

  fit(width: number, height: number): void {
    if (width === this.box.maxX && height === this.box.maxY) return;
    this.box.maxX = width;
    this.box.maxY = height;
    this.quad.width = width;
    this.quad.height = height;
    this.onViewUpdate();
  }

  /** Pixi would ask twice for blend modes that need a pass of their own, which no picture of ours has. */
  override collectRenderablesSimple(instructions: InstructionSet, renderer: Renderer): void {
    const { quad } = this;
    quad.texture = this.texture;
    quad.roundPixels = this._roundPixels;
    quad.remember();
    this.didViewUpdate = false;
    renderer.renderPipes.batch.addToBatch(quad, instructions);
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
  /** Of the picture. They are read for each that moves, and browsers give up speeding up what reads them out of a record. */
  width = 0;
  height = 0;
  private drawnTexture: Texture | null = null;
  private drawnColour = 0;

  constructor(sprite: FittedSprite, box: BoundsData) {
    super();
    this.renderable = sprite;
    this.transform = sprite.groupTransform;
    this.bounds = box;
  }

  /** All of it is about to be written. */
  remember(): void {
    this.drawnTexture = this.texture;
    this.drawnColour = this.color;
  }

  /** Most pictures that change only move or fade: then the rest of their corners stays. */
  update(): void {
    const batcher = this._batcher as Batcher;
    if (this.texture !== this.drawnTexture) {
      this.remember();
      batcher.updateElement(this);
      return;
    }
    const { a, b, c, d, tx, ty } = this.transform;
    const { width, height } = this;
    const places = batcher.attributeBuffer.float32View;
    const at = this._attributeStart;
    const x1 = a * width + tx;
    const y1 = b * width + ty;
    const x3 = c * height;
    const y3 = d * height;
    places[at] = tx;
    places[at + 1] = ty;
    places[at + 6] = x1;
    places[at + 7] = y1;
    places[at + 12] = x1 + x3;
    places[at + 13] = y1 + y3;
    places[at + 18] = tx + x3;
    places[at + 19] = ty + y3;
    const { color } = this;
    if (color !== this.drawnColour) {
      this.drawnColour = color;
      const colours = batcher.attributeBuffer.uint32View;
      colours[at + 4] = colours[at + 10] = colours[at + 16] = colours[at + 22] = color;
    }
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
    sprite.collectRenderablesSimple(instructions, this.renderer);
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
