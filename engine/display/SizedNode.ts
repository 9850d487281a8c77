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

/** Constraints are read and written like any property: `node.right = 20`. */
export interface SizedNode extends Constraints {}

export abstract class SizedNode extends TreeNode {
  #constraints: Constraints | null = null;
  #written: Readonly<Size> = UNWRITTEN;
  #settled: Readonly<Size> = NOTHING;

  #measured: Size | null = null;
  /** Whether the parent knows that the size may have changed since the last layout. */
  #isTold = false;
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
    this.#measured ??= this.measure(Number.NaN);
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
    if (this.needsPlaces && this.#isTold && !layoutRuns) return;
    this.needsLayout = this.needsPlaces = this.#isTold = true;
    this.parent?.childSizeChanged();
  }

  /** A node of a written size changes nothing around it, whatever happens inside: all above keep their places. */
  private childSizeChanged(): void {
    if (this.tellsContent || this.parent?.tellsContent || !this.isWritten) {
      this.sizeChanged();
      return;
    }
    this.forgetMeasures();
    // What has changed in it before may have told the parent; what changes it from now on has to.
    if (!this.needsPlaces) this.#isTold = false;
    this.needsPlaces = true;
    this.awaitLayout();
  }

  private awaitLayout(): void {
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

  /** Engine: brings sizes and places up to date before they are read. */
  settle(): void {
    if (layoutRuns) return;
    if (this.sizeWaits) this.sizeChanged();
    let top: SizedNode | null = null;
    for (let node: SizedNode | null = this; node; node = node.parent) if (node.needsLayout) top = node;
    if (!top) return;
    layoutRuns = true;
    try {
      top.layOut();
    } finally {
      layoutRuns = false;
    }
  }

  /** Engine: brings this node and everything below up to date. */
  layOut(): void {
    this.needsLayout = this.needsPlaces = false;
    // The parent has given the size, if there is one.
    if (this.parent) return;
    const { minWidth, maxWidth, minHeight, maxHeight } = this.pins;
    const { written } = this;
    const wide = Number.isNaN(written.width) ? this.measuredSize.width : written.width;
    const width = clamp(wide, minWidth, maxWidth);
    const high = Number.isNaN(written.height) ? this.sizeAt(width).height : written.height;
    this.settleSize(width, clamp(high, minHeight, maxHeight));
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

export function clamp(value: number, min: number, max: number): number {
  return Math.max(min, Math.min(max, value));
}
