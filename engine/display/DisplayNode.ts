/** Everything that can be shown: a place, a size, constraints, touch and events. */
import { ColorMatrixFilter, Container, type ObservablePoint } from 'pixi.js';
import { type Constraints, FREE } from './Constraints.ts';
import { Emitter, type Listener, reportError } from './Emitter.ts';
import type { Group } from './Group.ts';
import { NodeEvent, type NodeEvents, type NodeEventType, type NodeListener } from './NodeEvent.ts';
import type { Stage } from './Stage.ts';

/** Four rows of five numbers (factors of red, green, blue, alpha and an offset of 0 to 255). */
export type ColorMatrix = readonly number[];

export interface Size {
  width: number;
  height: number;
}

export interface Place {
  x: number;
  y: number;
}

const UNWRITTEN: Readonly<Size> = { width: Number.NaN, height: Number.NaN };
const NOTHING: Readonly<Size> = { width: 0, height: 0 };

/**
 * `width` and `height` are the size before scaling. A width written by code wins over constraints, which win
 * over the measured size; writing `NaN` gives the size back to them. Sizes are right as soon as they are read.
 *
 * A node scales and turns about the point that its constraints hold it by (a centred one about its centre, one
 * pinned to the right about its right edge), else about its top left corner. A pivot set by code replaces that
 * point, and then lies at `x`, `y`.
 */
export class DisplayNode {
  // These four stand first, and so close together in memory: every step of every animation reads them.
  /** The display's own: where the point lies that the node is held by. */
  #position: ObservablePoint;
  /** From the top left corner to the point that the constraints hold the node by; `null` for the corner itself. */
  #grip: Place | null = null;
  parent: Group | null = null;
  stage: Stage | null = null;

  /** Engine: the drawing behind this node. */
  readonly display: Container;

  name = '';
  /** Takes touches itself. A node that does not lets them through to what lies below. */
  touchable = true;

  readonly #listeners = new Emitter();
  /** Engine: the kit's own listeners. They run first, and game code neither sees nor drops them. */
  readonly kit = new Emitter();
  /** The added event has been told and the removed event is still owed. */
  #entered = false;

  #pivotX = 0;
  #pivotY = 0;
  /** The drawing has had a pivot other than its corner. */
  #turnsElsewhere = false;
  #visible = true;
  #filters: readonly ColorMatrix[] | null = null;

  #constraints: Constraints | null = null;
  #written: Readonly<Size> = UNWRITTEN;
  #settled: Readonly<Size> = NOTHING;
  /** The place that the last layout gave, so that a later one writes only what it changes. */
  #laidX: number | null = null;
  #laidY: number | null = null;

  #measured: Size | null = null;
  /** The last answer of `sizeAt`, and the width that it was for. */
  #fitted: { to: number; size: Size } | null = null;

  /** Engine: the size, or something inside, waits for a layout. Then so do all parents. */
  needsLayout = false;
  /** Engine: something below was moved, and nobody has needed this node's size since (see `Group.childMoved`). */
  sizeWaits = false;

  constructor(display: Container = new Container()) {
    this.display = display;
    this.#position = display.position;
  }

  // ---- events

  on<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.#listeners.add(type, listener, receiver);
    this.#listening(type);
  }

  once<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.#listeners.add(type, listener, receiver, true);
    this.#listening(type);
  }

  off<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.#listeners.remove(type, listener, receiver);
  }

  #listening(type: NodeEventType): void {
    if (type === 'frame') this.stage?.watchFrames(this);
  }

  hasListener(type: NodeEventType): boolean {
    return this.#listeners.has(type) || this.kit.has(type);
  }

  /** The listeners that game code has added. */
  gameListeners(): readonly Listener[] {
    return this.#listeners.all();
  }

  removeAllListeners(): void {
    this.#listeners.removeAll();
  }

  /** Tells this node's listeners. */
  emit<K extends NodeEventType>(type: K, data?: NodeEvents[K]): void {
    if (this.hasListener(type)) this.#deliver(new NodeEvent(type, this, data));
  }

  /** Tells this node's listeners and then those of its parents, until one stops it. Code may send taps this way. */
  bubble<K extends NodeEventType>(type: K, data: NodeEvents[K]): void {
    const event = new NodeEvent(type, this, data);
    for (const node of this.lineage()) {
      node.#deliver(event);
      if (event.stopped) return;
    }
  }

  #deliver(event: NodeEvent): void {
    event.currentTarget = this;
    this.kit.deliver(event.type, event);
    this.#listeners.deliver(event.type, event);
  }

  /** Engine: this node, its parent, and so on up. */
  lineage(): DisplayNode[] {
    const line: DisplayNode[] = [];
    for (let node: DisplayNode | null = this; node; node = node.parent) line.push(node);
    return line;
  }

  // ---- stage

  /** The nodes below this one; groups have them. */
  get nodes(): readonly DisplayNode[] {
    return [];
  }

  /** Takes the node off its parent; it can be added again. */
  removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  /** Engine: the subtree has come on the stage. All of it knows the stage before the first listener runs. */
  enterStage(stage: Stage): void {
    this.setStage(stage);
    this.#tellAdded();
  }

  /** Engine: the subtree is leaving; parents and stage are still set. */
  leaveStage(): void {
    this.stage?.touches.nodeLeaves(this);
    this.#tellRemoved();
  }

  /** Engine: the subtree belongs to `stage` from here on. */
  setStage(stage: Stage | null): void {
    this.stage = stage;
    for (const node of this.nodes) node.setStage(stage);
  }

  /** Handlers may change the tree: a node tells only what it still owes, and only to those still below it. */
  #tellAdded(): void {
    if (this.#entered || !this.stage) return;
    this.#entered = true;
    if (this.hasListener('frame')) this.stage.watchFrames(this);
    this.entering();
    this.emit('added');
    for (const node of [...this.nodes]) if (node.parent === (this as DisplayNode)) node.#tellAdded();
  }

  #tellRemoved(): void {
    if (this.#entered) {
      this.#entered = false;
      this.leaving();
      this.emit('removed');
    }
    for (const node of [...this.nodes]) {
      if (this.#entered) return;
      if (node.parent === (this as DisplayNode)) node.#tellRemoved();
    }
  }

  /** Kinds of nodes take what they need only on the stage (pictures) here, before the added event. */
  protected entering(): void {}

  /** And give it back here, before the removed event: its listeners may add the node again. */
  protected leaving(): void {}

  // ---- place

  get x(): number {
    this.#settlePlaced();
    return this.placedX;
  }
  set x(value: number) {
    const x = this.#grip === null ? value : value + this.#grip.x;
    if (x === this.#position.x) return;
    this.#position.x = x;
    this.#moved();
  }

  get y(): number {
    this.#settlePlaced();
    return this.placedY;
  }
  set y(value: number) {
    const y = this.#grip === null ? value : value + this.#grip.y;
    if (y === this.#position.y) return;
    this.#position.y = y;
    this.#moved();
  }

  /** Engine: the place as it stands, without a layout before. */
  get placedX(): number {
    return this.#position.x - (this.#grip?.x ?? 0);
  }
  get placedY(): number {
    return this.#position.y - (this.#grip?.y ?? 0);
  }

  /** Only constraints and the flow of a parent can change a place behind the code's back. */
  #settlePlaced(): void {
    if (this.#constraints || this.parent?.flows) this.settle();
  }

  /** Runs for every step of every animation: the two questions are asked here because most answers are no. */
  #moved(): void {
    const { parent, stage } = this;
    if (parent !== null && !parent.sizeWaits) parent.childMoved();
    if (stage !== null && !stage.needsDrawing) this.redraw();
  }

  get pivotX(): number {
    return this.#pivotX;
  }
  set pivotX(value: number) {
    this.#pivotX = value;
    this.#hold();
  }

  get pivotY(): number {
    return this.#pivotY;
  }
  set pivotY(value: number) {
    this.#pivotY = value;
    this.#hold();
  }

  get scaleX(): number {
    return this.display.scale.x;
  }
  set scaleX(value: number) {
    if (value === this.display.scale.x) return;
    this.display.scale.x = value;
    this.redraw();
  }

  get scaleY(): number {
    return this.display.scale.y;
  }
  set scaleY(value: number) {
    if (value === this.display.scale.y) return;
    this.display.scale.y = value;
    this.redraw();
  }

  /** In degrees, clockwise. */
  get rotation(): number {
    return this.display.angle;
  }
  set rotation(value: number) {
    if (value === this.display.angle) return;
    this.display.angle = value;
    this.redraw();
  }

  get alpha(): number {
    return this.display.alpha;
  }
  set alpha(value: number) {
    if (value === this.display.alpha) return;
    this.display.alpha = value;
    this.redraw();
  }

  /** A hidden node keeps its place in rows, columns and grids; `inFlow` gives the place up. */
  get visible(): boolean {
    return this.#visible;
  }
  set visible(value: boolean) {
    if (value === this.#visible) return;
    this.redraw();
    this.#visible = value;
    this.display.visible = value;
    this.redraw();
  }

  /** Colour matrices, applied one after another; `null` for none. */
  get filters(): readonly ColorMatrix[] | null {
    return this.#filters;
  }
  set filters(value: readonly ColorMatrix[] | null) {
    this.#filters = value;
    this.display.filters = value ? value.map(filterOf) : [];
    this.redraw();
  }

  /** Where a point of this node's space lies on the stage, or in the root of a tree that is not on it. */
  toStage(x = 0, y = 0): Place {
    this.settle();
    const point = { x, y };
    for (let node: DisplayNode = this; node.parent; node = node.parent) node.toParent(point);
    return point;
  }

  fromStage(x: number, y: number): Place {
    this.settle();
    const point = { x, y };
    for (const node of this.lineage().reverse()) if (node.parent) node.fromParent(point);
    return point;
  }

  /** Engine: carries a point of this node's space over to the parent's. */
  toParent(point: Place): void {
    const { position, pivot, scale, rotation } = this.display;
    const x = (point.x - pivot.x) * scale.x;
    const y = (point.y - pivot.y) * scale.y;
    const cos = Math.cos(rotation);
    const sin = Math.sin(rotation);
    point.x = x * cos - y * sin + position.x - (this.parent?.scrollX ?? 0);
    point.y = x * sin + y * cos + position.y - (this.parent?.scrollY ?? 0);
  }

  /** Engine: carries a point of the parent's space over to this node's. */
  fromParent(point: Place): void {
    const { position, pivot, scale, rotation } = this.display;
    const x = point.x - position.x + (this.parent?.scrollX ?? 0);
    const y = point.y - position.y + (this.parent?.scrollY ?? 0);
    const cos = Math.cos(rotation);
    const sin = Math.sin(rotation);
    point.x = (x * cos + y * sin) / scale.x + pivot.x;
    point.y = (y * cos - x * sin) / scale.y + pivot.y;
  }

  /** Whether a point of this node's own space belongs to it. */
  contains(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Engine: the touchable node at a point of this node's space: itself, or for groups one below it. */
  nodeAt(x: number, y: number): DisplayNode | null {
    return this.touchable && this.contains(x, y) ? this : null;
  }

  /** Puts the drawing where place, pivot, size and constraints want it. */
  #hold(x = this.placedX, y = this.placedY): void {
    const { display } = this;
    const c = this.#constraints;
    const { width, height } = this.#settled;
    const pivoted = this.#pivotX !== 0 || this.#pivotY !== 0;
    const gripX = c && !pivoted ? width * heldAt(c.left, c.right, c.centerX) : 0;
    const gripY = c && !pivoted ? height * heldAt(c.top, c.bottom, c.centerY) : 0;
    // Reading Pixi's pivot makes one, and most nodes never need it.
    if (pivoted || gripX !== 0 || gripY !== 0 || this.#turnsElsewhere) {
      display.pivot.set(pivoted ? this.#pivotX : gripX, pivoted ? this.#pivotY : gripY);
      this.#turnsElsewhere = true;
    }
    this.#grip = gripX !== 0 || gripY !== 0 ? { x: gripX, y: gripY } : null;
    this.#position.set(x + gripX, y + gripY);
    this.redraw();
  }

  // ---- size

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

  get left(): number | null {
    return this.pins.left;
  }
  set left(value: number | null) {
    this.#constrain('left', value);
  }
  get right(): number | null {
    return this.pins.right;
  }
  set right(value: number | null) {
    this.#constrain('right', value);
  }
  get top(): number | null {
    return this.pins.top;
  }
  set top(value: number | null) {
    this.#constrain('top', value);
  }
  get bottom(): number | null {
    return this.pins.bottom;
  }
  set bottom(value: number | null) {
    this.#constrain('bottom', value);
  }
  get centerX(): number | null {
    return this.pins.centerX;
  }
  set centerX(value: number | null) {
    this.#constrain('centerX', value);
  }
  get centerY(): number | null {
    return this.pins.centerY;
  }
  set centerY(value: number | null) {
    this.#constrain('centerY', value);
  }
  get percentWidth(): number | null {
    return this.pins.percentWidth;
  }
  set percentWidth(value: number | null) {
    this.#constrain('percentWidth', value);
  }
  get percentHeight(): number | null {
    return this.pins.percentHeight;
  }
  set percentHeight(value: number | null) {
    this.#constrain('percentHeight', value);
  }
  get minWidth(): number {
    return this.pins.minWidth;
  }
  set minWidth(value: number) {
    this.#constrain('minWidth', value);
  }
  get maxWidth(): number {
    return this.pins.maxWidth;
  }
  set maxWidth(value: number) {
    this.#constrain('maxWidth', value);
  }
  get minHeight(): number {
    return this.pins.minHeight;
  }
  set minHeight(value: number) {
    this.#constrain('minHeight', value);
  }
  get maxHeight(): number {
    return this.pins.maxHeight;
  }
  set maxHeight(value: number) {
    this.#constrain('maxHeight', value);
  }
  get inFlow(): boolean {
    return this.pins.inFlow;
  }
  set inFlow(value: boolean) {
    this.#constrain('inFlow', value);
  }

  #constrain<K extends keyof Constraints>(key: K, value: Constraints[K]): void {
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

  /** Engine: the size that the last layout gave. */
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
    if (this.needsLayout && !layoutRuns) return;
    this.needsLayout = true;
    this.parent?.sizeChanged();
  }

  /** Engine: layout gives the node its size. */
  settleSize(width: number, height: number): void {
    if (width === this.#settled.width && height === this.#settled.height) return;
    this.#settled = { width, height };
    this.#hold();
    try {
      this.resized(width, height);
    } catch (error) {
      reportError(error);
    }
    if (this.hasListener('resize')) this.stage?.tellResize(this);
  }

  /** Engine: layout gives the node its place; a place that has not changed since the last layout is left to the code. */
  settlePlace(x: number | null, y: number | null): void {
    const sameX = x === null || x === this.#laidX;
    const sameY = y === null || y === this.#laidY;
    if (sameX && sameY) return;
    if (!sameX) this.#laidX = x;
    if (!sameY) this.#laidY = y;
    this.#hold(sameX ? this.placedX : x + this.#pivotX, sameY ? this.placedY : y + this.#pivotY);
  }

  /** A window manager's reset: x and y go back to 0, or to the place that constraints or the parent's flow give. */
  resetPosition(): void {
    this.#hold(0, 0);
    this.forgetPlace();
    this.sizeChanged();
  }

  /** Engine: the next layout writes the place even where code has moved the node since the last one. */
  forgetPlace(): void {
    this.#laidX = null;
    this.#laidY = null;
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
    let top: DisplayNode | null = null;
    for (let node: DisplayNode | null = this; node; node = node.parent) if (node.needsLayout) top = node;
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
    this.needsLayout = false;
    // The parent has given the size, if there is one.
    if (this.parent) return;
    const { minWidth, maxWidth, minHeight, maxHeight } = this.pins;
    const { written } = this;
    const wide = Number.isNaN(written.width) ? this.measuredSize.width : written.width;
    const width = clamp(wide, minWidth, maxWidth);
    const high = Number.isNaN(written.height) ? this.sizeAt(width).height : written.height;
    this.settleSize(width, clamp(high, minHeight, maxHeight));
  }

  // ---- drawing

  /** Asks for a new drawing, unless nobody can see this node. */
  redraw(): void {
    const { stage } = this;
    if (stage && !stage.needsDrawing && this.isShown) stage.needsDrawing = true;
  }

  /** Engine: neither this node nor a parent is hidden. */
  get isShown(): boolean {
    for (let node: DisplayNode | null = this; node; node = node.parent) if (!node.#visible) return false;
    return true;
  }

  /** Kinds of nodes that change the way they draw put the new drawing in place here; the old one is destroyed. */
  protected replaceDisplay(next: Container): void {
    const old = this.display;
    next.position.copyFrom(old.position);
    next.pivot.copyFrom(old.pivot);
    next.scale.copyFrom(old.scale);
    next.rotation = old.rotation;
    next.alpha = old.alpha;
    next.visible = old.visible;
    next.filters = [...(old.filters ?? [])];
    this.parent?.replaceDrawing(old, next);
    (this as { display: Container }).display = next;
    this.#position = next.position;
    old.destroy();
    this.redraw();
  }

  /** Engine: costly drawings (texts) are made here, once before the stage is drawn (see `Stage.paintLater`). */
  paint(): void {}
}

/** One layout at a time, in the whole program. */
let layoutRuns = false;

export function clamp(value: number, min: number, max: number): number {
  return Math.max(min, Math.min(max, value));
}

/** Which share of the size lies before the point that these constraints hold. */
function heldAt(near: number | null, far: number | null, center: number | null): number {
  if (center !== null || (near !== null && far !== null)) return 0.5;
  return far !== null ? 1 : 0;
}

/** Game code uses the same few matrices again and again, on many nodes. */
const filterCache = new WeakMap<ColorMatrix, ColorMatrixFilter>();

function filterOf(matrix: ColorMatrix): ColorMatrixFilter {
  let filter = filterCache.get(matrix);
  if (!filter) {
    filter = new ColorMatrixFilter({ resolution: 'inherit', antialias: 'inherit' });
    // Pixi counts offsets from 0 to 1.
    filter.matrix = matrix.map((n, i) => (i % 5 === 4 ? n / 255 : n)) as typeof filter.matrix;
    filterCache.set(matrix, filter);
  }
  return filter;
}
