/** The size of a node: written by code, given by constraints, or as large as the content asks for. */
import { type Constraints, FREE } from './Constraints.ts';
import { reportError } from './Emitter.ts';
import type { NodeEventType } from './NodeEvent.ts';
import { TreeNode } from './TreeNode.ts';

export interface Size {
  width: number;
  height: number;
}

const UNWRITTEN: Readonly<Size> = { width: Number.NaN, height: Number.NaN };
const NOTHING: Readonly<Size> = { width: 0, height: 0 };

/** Parts may change each other's sizes while they are laid out; after so many rounds the rest waits for the next frame. */
export const MAX_ROUNDS = 5;

/** Constraints are read and written like any property: `node.right = 20`. */
export interface SizedNode extends Constraints {}

export abstract class SizedNode extends TreeNode {
  #constraints: Constraints | null = null;
  #written: Readonly<Size> = UNWRITTEN;
  #settled: Readonly<Size> = NOTHING;

  #measured: Size | null = null;
  /** So many layouts had run when all above were last told that the size may have changed. */
  #toldAt = -1;
  /** The last answer of `sizeAt`, and the width that it was for. */
  #fitted: { to: number; size: Size } | null = null;

  /** Engine: the size, or something inside, waits for a layout. Then so do all parents. */
  needsLayout = false;
  /** Engine: what is inside waits for its places; without that, the next layout only looks for others further down. */
  needsPlaces = false;
  /** Engine: something below was moved, and nobody has needed this node's size since (see `Group.childMoved`). */
  sizeWaits = false;

  /** Engine: the next layout writes the place even where code has moved the node since the last one. */
  abstract forgetPlace(): void;

  /** The node has another size. */
  protected abstract sizeSettled(): void;

  protected override listensTo(type: NodeEventType): void {
    super.listensTo(type);
    // Moves of children have not been counted while nobody needed the size.
    if (type === 'resize' && this.sizeWaits) this.sizeChanged();
  }

  get width(): number {
    this.settle();
    return this.#settled.width;
  }
  set width(value: number) {
    if (Object.is(value, this.written.width)) return;
    this.#written = { width: value, height: this.written.height };
    this.sizeChanged();
  }

  get height(): number {
    this.settle();
    return this.#settled.height;
  }
  set height(value: number) {
    if (Object.is(value, this.written.height)) return;
    this.#written = { width: this.written.width, height: value };
    this.sizeChanged();
  }

  /** Engine: what writing `left`, `percentWidth` and the other constraints does. */
  constrain<K extends keyof Constraints>(key: K, value: Constraints[K]): void {
    if (this.pins[key] === value) return;
    this.#constraints ??= { ...FREE };
    this.#constraints[key] = value;
    this.forgetPlace();
    this.sizeChanged();
  }

  /** Engine: the constraints in force. */
  get pins(): Readonly<Constraints> {
    return this.#constraints ?? FREE;
  }

  /** Engine: the size that code has written, `NaN` where it has written none. */
  get written(): Readonly<Size> {
    return this.#written;
  }

  /** The size that the last layout gave, for whoever looks at many nodes in every frame. */
  get settled(): Readonly<Size> {
    return this.#settled;
  }

  /**
   * The size that the content asks for; `width` is the width that is already decided, `NaN` when none is. Kinds of
   * nodes override this and call `sizeChanged` when the answer changes.
   */
  protected measure(_width: number): Size {
    return { width: 0, height: 0 };
  }

  /** Engine: the size that the content asks for when nothing holds it. */
  get measuredSize(): Readonly<Size> {
    if (this.#measured === null) {
      this.sizeWaits = false;
      this.#measured = this.measure(Number.NaN);
    }
    return this.#measured;
  }

  /** Engine: the size that the content asks for in a node that is `width` wide. */
  sizeAt(width: number): Readonly<Size> {
    if (width === this.measuredSize.width) return this.measuredSize;
    if (this.#fitted?.to !== width) this.#fitted = { to: width, size: this.measure(width) };
    return this.#fitted.size;
  }

  /** Engine: the content has changed, what was measured is void. */
  protected forgetMeasures(): void {
    this.#measured = null;
    this.#fitted = null;
  }

  /** The content or a size has changed: this node and the groups above get a layout before they are read or drawn. */
  sizeChanged(): void {
    this.forgetMeasures();
    // While a layout runs, a mark may be one that it has passed already.
    if (this.needsPlaces && this.#toldAt === layouts && !layoutRuns) return;
    this.#toldAt = layouts;
    this.needsLayout = this.needsPlaces = true;
    this.parent?.childSizeChanged();
  }

  /** A node of a written size changes nothing around it, whatever happens inside: all above keep their places. */
  private childSizeChanged(): void {
    if (this.tellsContent || this.parent?.tellsContent || !this.isWritten) {
      this.sizeChanged();
      return;
    }
    this.forgetMeasures();
    this.needsPlaces = true;
    this.awaitLayout();
  }

  /** Something inside has changed that changes nothing around this node. */
  protected awaitLayout(): void {
    if (this.needsLayout && !layoutRuns) return;
    this.needsLayout = true;
    this.parent?.awaitLayout();
  }

  /** Engine: others want to know how large the content is, and not only the node. */
  protected get tellsContent(): boolean {
    return false;
  }

  private get isWritten(): boolean {
    const { width, height } = this.#written;
    return !Number.isNaN(width) && !Number.isNaN(height);
  }

  /** Engine: layout gives the node its size. */
  settleSize(width: number, height: number): void {
    if (width === this.#settled.width && height === this.#settled.height) return;
    this.#settled = { width, height };
    this.sizeSettled();
    try {
      this.resized(width, height);
    } catch (error) {
      reportError(error);
    }
    if (this.hasListener('resize')) this.stage?.tellResize(this);
  }

  /**
   * Kinds of nodes fit their drawing and their parts to the new size here. What they change gets its layout in the
   * same pass; sizes read meanwhile are those of the layout before.
   */
  protected resized(_width: number, _height: number): void {}

  /**
   * Engine: brings this node's own size and place up to date before they are read. Only the groups above place what they hold:
   * the rest, perhaps a whole window that is being filled, waits for its frame.
   */
  settle(): void {
    if (layoutRuns) return;
    if (this.sizeWaits) this.sizeChanged();
    if (!this.parent) {
      if (this.needsPlaces) runLayout(() => this.findSize());
      return;
    }
    for (let round = 0; round < MAX_ROUNDS && this.parent.isUnsettled; round++) {
      layouts++;
      runLayout(() => this.findPlace());
    }
  }

  /** Engine: brings this node and everything below up to date. */
  settleAll(): void {
    this.settle();
    if (!this.needsLayout || layoutRuns) return;
    layouts++;
    runLayout(() => this.layOut());
  }

  /** What lies in this group, or the group itself, may not be where it should be. */
  private get isUnsettled(): boolean {
    for (let node: SizedNode | null = this; node; node = node.parent) if (node.needsPlaces) return true;
    return false;
  }

  /** Engine: the part of a layout that this node's own size and place hang on. */
  findPlace(): void {
    if (this.parent) {
      this.parent.findPlace();
      this.parent.placeChildren();
    } else this.findSize();
  }

  /** Nothing above gives it one. */
  protected findSize(): void {
    const { minWidth, maxWidth, minHeight, maxHeight } = this.pins;
    const { written } = this;
    const wide = Number.isNaN(written.width) ? this.measuredSize.width : written.width;
    const width = clamp(wide, minWidth, maxWidth);
    const high = Number.isNaN(written.height) ? this.sizeAt(width).height : written.height;
    this.settleSize(width, clamp(high, minHeight, maxHeight));
  }

  /** Engine: a layout of this node and everything below. */
  layOut(): void {
    this.needsLayout = this.needsPlaces = false;
    if (!this.parent) this.findSize();
  }
}

for (const key of Object.keys(FREE) as (keyof Constraints)[]) {
  Object.defineProperty(SizedNode.prototype, key, {
    get(this: SizedNode) {
      return this.pins[key];
    },
    set(this: SizedNode, value: never) {
      this.constrain(key, value);
    },
  });
}

/** One layout at a time, in the whole program. */
let layoutRuns = false;
/** So many have run. */
let layouts = 0;

function runLayout(step: () => void): void {
  layoutRuns = true;
  try {
    step();
  } finally {
    layoutRuns = false;
  }
}

export function clamp(value: number, min: number, max: number): number {
  return Math.max(min, Math.min(max, value));
}
