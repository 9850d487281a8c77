/**
 * Triangles out of one picture, in one colour: the letters of a text, a panel that keeps its edges. Pixi's own meshes look up their
 * corners in tables whenever they are drawn anew or moved, and a battle has a hundred of them.
 */
import {
  type Batch,
  type BatchableMeshElement,
  type Batcher,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type RenderPipe,
  Texture,
  ViewContainer,
} from 'pixi.js';

export class Patches extends ViewContainer {
  override readonly renderPipeId: string = 'patches';
  override readonly batched = true;
  /** What the renderer draws. */
  readonly mesh: PatchMesh;

  constructor() {
    super({});
    this.mesh = new PatchMesh(this);
  }

  get texture(): Texture {
    return this.mesh.texture;
  }

  /** Room for so many corners; the first of `indices` tell which three make a triangle. */
  reserve(corners: number, indices: Uint16Array, indexSize = indices.length): void {
    const { mesh } = this;
    mesh.positions = new Float32Array(corners * 2);
    mesh.uvs = new Float32Array(corners * 2);
    mesh.indices = indices;
    mesh.attributeSize = corners;
    mesh.indexSize = indexSize;
    mesh.isOutgrown = true;
  }

  /** Its corners, on the screen and in the picture, have been written anew. */
  changed(texture: Texture): void {
    this.mesh.texture = texture;
    this.mesh.isChanged = true;
    this.onViewUpdate();
  }

  /** Pixi would ask twice for blend modes that need a pass of their own, which nothing of ours has. */
  override collectRenderablesSimple(instructions: InstructionSet, renderer: Renderer): void {
    const { mesh } = this;
    mesh.roundPixels = this._roundPixels;
    mesh.remember();
    this.didViewUpdate = false;
    renderer.renderPipes.batch.addToBatch(mesh, instructions);
  }

  protected override updateBounds(): void {
    const { positions } = this.mesh;
    this._bounds.clear();
    this._bounds.addVertexData(positions, 0, positions.length);
  }
}

class PatchMesh implements BatchableMeshElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;
  readonly transform: Patches['groupTransform'];

  positions = new Float32Array(0);
  uvs = new Float32Array(0);
  indices: Uint16Array = new Uint16Array(0);
  attributeSize = 0;
  indexSize = 0;
  roundPixels = 0;
  texture = Texture.EMPTY;

  /** Something else than the place. */
  isChanged = true;
  /** It takes more or less room than the renderer has given it. */
  isOutgrown = true;

  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher = null as unknown as Batcher;
  _batch = null as unknown as Batch;

  private readonly patches: Patches;
  private drawnColour = 0;

  constructor(patches: Patches) {
    this.patches = patches;
    this.transform = patches.groupTransform;
  }

  get blendMode() {
    return this.patches.groupBlendMode;
  }

  get color(): number {
    return this.patches.groupColorAlpha;
  }

  /** All of it is about to be written. */
  remember(): void {
    this.isChanged = this.isOutgrown = false;
    this.drawnColour = this.color;
  }

  /** What only moves or fades, as most do, keeps the rest of its corners. */
  update(): void {
    const batcher = this._batcher;
    if (this.isChanged) {
      this.remember();
      batcher.updateElement(this);
      return;
    }
    const { a, b, c, d, tx, ty } = this.transform;
    const { positions } = this;
    const places = batcher.attributeBuffer.float32View;
    const { length } = positions;
    for (let i = 0, at = this._attributeStart; i < length; i += 2, at += CORNER) {
      const x = positions[i] as number;
      const y = positions[i + 1] as number;
      places[at] = a * x + c * y + tx;
      places[at + 1] = b * x + d * y + ty;
    }
    const { color } = this;
    if (color !== this.drawnColour) {
      this.drawnColour = color;
      const colours = batcher.attributeBuffer.uint32View;
      const end = this._attributeStart + this.attributeSize * CORNER;
      for (let at = this._attributeStart + 4; at < end; at += CORNER) colours[at] = color;
    }
    batcher.dirty = true;
  }
}

/** Numbers that the renderer keeps of each corner. */
const CORNER = 6;

class PatchesPipe implements RenderPipe<Patches> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'patches' } as const;

  private readonly renderer: Renderer;

  constructor(renderer: Renderer) {
    this.renderer = renderer;
  }

  addRenderable(patches: Patches, instructions: InstructionSet): void {
    patches.collectRenderablesSimple(instructions, this.renderer);
  }

  updateRenderable({ mesh }: Patches): void {
    mesh.update();
  }

  validateRenderable({ mesh }: Patches): boolean {
    return mesh.isOutgrown || !mesh._batcher.checkAndUpdateTexture(mesh, mesh.texture);
  }

  destroy(): void {}
}

extensions.add(PatchesPipe);
