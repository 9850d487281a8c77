/** Everything that can be shown: a place, a size, constraints, touch and events. */
import { ColorMatrixFilter, Container, Point } from 'pixi.js';
import { Emitter, type Listener } from './Emitter.ts';
import type { Group } from './Group.ts';
import { NodeEvent, type NodeEvents, type NodeEventType, type NodeListener } from './NodeEvent.ts';
import type { Stage } from './Stage.ts';

/** Four rows of five numbers (factors of red, green, blue, alpha and an offset of 0 to 255). */
export type ColorMatrix = readonly number[];

export interface Size {
  width: number;
  height: number;
}

/** How a parent places and sizes a node; `null` leaves the axis to the node. */
export interface Constraints {
  left: number | null;
  right: number | null;
  top: number | null;
  bottom: number | null;
  /** Offset from the middle of the parent. */
  centerX: number | null;
  centerY: number | null;
  /** Share of the parent's size, 0 to 100. */
  percentWidth: number | null;
  percentHeight: number | null;
  minWidth: number;
  maxWidth: number;
  minHeight: number;
  maxHeight: number;
  /** A node out of the flow is skipped by rows, columns and grids and placed by its constraints alone. */
  inFlow: boolean;
}

const NO_CONSTRAINTS: Readonly<Constraints> = {
  left: null,
  right: null,
  top: null,
  bottom: null,
  centerX: null,
  centerY: null,
  percentWidth: null,
  percentHeight: null,
  minWidth: 0,
  maxWidth: Number.POSITIVE_INFINITY,
  minHeight: 0,
  maxHeight: Number.POSITIVE_INFINITY,
  inFlow: true,
};

/**
 * `width` and `height` are the size before scaling. A width written by code wins over constraints, which win
 * over the measured size; writing `NaN` gives the size back to them. Sizes are right as soon as they are read.
 *
 * A node scales and turns about the point that its constraints hold it by (a centred one about its centre, one
 * pinned to the right about its right edge), else about its top left corner. A pivot set by code replaces that
 * point, and then lies at `x`, `y`.
 */
export class DisplayNode {
  /** The drawing behind this node; only the engine touches it. */
  readonly display: Container;

  name = '';
  parent: Group | null = null;
  stage: Stage | null = null;

  /** Takes touches itself. A node that does not lets them through to what lies below. */
  touchable = true;

  private readonly listeners = new Emitter();
  /** Listeners of the kit itself: they run first, and game code neither sees nor drops them. */
  protected readonly kit = new Emitter();
  /** The added event has been told and the removed event is still owed. */
  private entered = false;

  private placeX = 0;
  private placeY = 0;
  private pivotPointX = 0;
  private pivotPointY = 0;
  private scaleFactorX = 1;
  private scaleFactorY = 1;
  private shown = true;
  private filterList: readonly ColorMatrix[] | null = null;

  private constraints: Constraints | null = null;
  private writtenWidth = Number.NaN;
  private writtenHeight = Number.NaN;
  /** The size of the last layout; the engine's layout writes it through `settleSize`. */
  private settledWidth = 0;
  private settledHeight = 0;
  /** The place that the last layout gave, so that a later one writes only what it changes. */
  private laidX = Number.NaN;
  private laidY = Number.NaN;
  private measured: Size | null = null;

  constructor(display: Container = new Container()) {
    this.display = display;
  }

  // ---- events

  on<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.listeners.add(type, listener, receiver);
    if (type === 'frame') this.stage?.watchFrames(this);
  }

  once<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.listeners.add(type, listener, receiver, true);
    if (type === 'frame') this.stage?.watchFrames(this);
  }

  off<K extends NodeEventType>(type: K, listener: NodeListener<K>, receiver?: unknown): void {
    this.listeners.remove(type, listener, receiver);
  }

  hasListener(type: NodeEventType): boolean {
    return this.listeners.has(type) || this.kit.has(type);
  }

  /** The listeners that game code has added. */
  gameListeners(): readonly Listener[] {
    return this.listeners.all();
  }

  removeAllListeners(): void {
    this.listeners.removeAll();
  }

  /** Tells this node's listeners. */
  emit<K extends NodeEventType>(type: K, data?: NodeEvents[K]): void {
    if (this.hasListener(type)) this.deliver(new NodeEvent(type, this, data));
  }

  /** Tells this node's listeners and then those of its parents, until one stops it. Code may send taps this way. */
  bubble<K extends NodeEventType>(type: K, data: NodeEvents[K]): void {
    const event = new NodeEvent(type, this, data);
    const path: DisplayNode[] = [];
    for (let node: DisplayNode | null = this; node; node = node.parent) path.push(node);
    for (const node of path) {
      node.deliver(event);
      if (event.stopped) return;
    }
  }

  private deliver(event: NodeEvent): void {
    event.currentTarget = this;
    this.kit.deliver(event.type, [event]);
    this.listeners.deliver(event.type, [event]);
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
    this.tellAdded();
  }

  /** Engine: the subtree is leaving; parents and stage are still set. */
  leaveStage(): void {
    this.tellRemoved();
  }

  /** Engine: the subtree belongs to `stage` from here on. */
  setStage(stage: Stage | null): void {
    this.stage = stage;
    for (const node of this.nodes) node.setStage(stage);
  }

  private tellAdded(): void {
    if (this.entered || !this.stage) return;
    this.entered = true;
    if (this.hasListener('frame')) this.stage.watchFrames(this);
    this.emit('added');
    for (const node of [...this.nodes]) if (node.parent === (this as DisplayNode)) node.tellAdded();
  }

  private tellRemoved(): void {
    if (!this.entered) return;
    this.entered = false;
    this.emit('removed');
    for (const node of [...this.nodes]) if (node.parent === (this as DisplayNode)) node.tellRemoved();
  }

  // ---- place

  get x(): number {
    this.settle();
    return this.placeX;
  }
  set x(value: number) {
    if (value === this.placeX) return;
    this.placeX = value;
    this.place();
  }

  get y(): number {
    this.settle();
    return this.placeY;
  }
  set y(value: number) {
    if (value === this.placeY) return;
    this.placeY = value;
    this.place();
  }

  get pivotX(): number {
    return this.pivotPointX;
  }
  set pivotX(value: number) {
    this.pivotPointX = value;
    this.place();
  }

  get pivotY(): number {
    return this.pivotPointY;
  }
  set pivotY(value: number) {
    this.pivotPointY = value;
    this.place();
  }

  get scaleX(): number {
    return this.scaleFactorX;
  }
  set scaleX(value: number) {
    this.scaleFactorX = value;
    this.place();
  }

  get scaleY(): number {
    return this.scaleFactorY;
  }
  set scaleY(value: number) {
    this.scaleFactorY = value;
    this.place();
  }

  /** In degrees, clockwise. */
  get rotation(): number {
    return this.display.angle;
  }
  set rotation(value: number) {
    this.display.angle = value;
    this.place();
  }

  get alpha(): number {
    return this.display.alpha;
  }
  set alpha(value: number) {
    this.display.alpha = value;
    this.redraw();
  }

  /** A hidden node keeps its place in rows, columns and grids; `inFlow` gives the place up. */
  get visible(): boolean {
    return this.shown;
  }
  set visible(value: boolean) {
    if (value === this.shown) return;
    this.redraw();
    this.shown = value;
    this.display.visible = value;
    this.redraw();
  }

  /** Colour matrices, applied one after another; `null` for none. */
  get filters(): readonly ColorMatrix[] | null {
    return this.filterList;
  }
  set filters(value: readonly ColorMatrix[] | null) {
    this.filterList = value;
    this.display.filters = (value ?? []).map(matrix => {
      const filter = new ColorMatrixFilter();
      // Pixi counts offsets from 0 to 1.
      filter.matrix = matrix.map((n, i) => (i % 5 === 4 ? n / 255 : n)) as typeof filter.matrix;
      return filter;
    });
    this.redraw();
  }

  toStage(x = 0, y = 0): { x: number; y: number } {
    this.settle();
    const point = this.display.toGlobal(new Point(x, y));
    const root = this.stage?.display;
    return root ? root.toLocal(point) : point;
  }

  fromStage(x: number, y: number): { x: number; y: number } {
    this.settle();
    const point = new Point(x, y);
    return this.display.toLocal(point, this.stage?.display);
  }

  /** Whether a point of this node's own space belongs to it. */
  contains(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Engine: the place as it stands, without a layout before. */
  get placedX(): number {
    return this.placeX;
  }
  get placedY(): number {
    return this.placeY;
  }

  private place(): void {
    const { display } = this;
    const pivoted = this.pivotPointX !== 0 || this.pivotPointY !== 0;
    const originX = pivoted ? this.pivotPointX : this.originX * this.settledWidth;
    const originY = pivoted ? this.pivotPointY : this.originY * this.settledHeight;
    display.pivot.set(originX, originY);
    display.position.set(
      pivoted ? this.placeX : this.placeX + originX,
      pivoted ? this.placeY : this.placeY + originY,
    );
    display.scale.set(this.scaleFactorX, this.scaleFactorY);
    this.redraw();
  }

  /** Where the node is held for scaling and turning, as a share of its size. */
  protected get originX(): number {
    const c = this.constraints;
    if (!c) return 0;
    if (c.centerX !== null || (c.left !== null && c.right !== null)) return 0.5;
    return c.right !== null ? 1 : 0;
  }

  protected get originY(): number {
    const c = this.constraints;
    if (!c) return 0;
    if (c.centerY !== null || (c.top !== null && c.bottom !== null)) return 0.5;
    return c.bottom !== null ? 1 : 0;
  }

  // ---- size

  get width(): number {
    this.settle();
    return this.settledWidth;
  }
  set width(value: number) {
    if (Object.is(value, this.writtenWidth)) return;
    this.writtenWidth = value;
    this.sizeChanged();
  }

  get height(): number {
    this.settle();
    return this.settledHeight;
  }
  set height(value: number) {
    if (Object.is(value, this.writtenHeight)) return;
    this.writtenHeight = value;
    this.sizeChanged();
  }

  get left(): number | null {
    return this.constraint('left');
  }
  set left(value: number | null) {
    this.constrain('left', value);
  }
  get right(): number | null {
    return this.constraint('right');
  }
  set right(value: number | null) {
    this.constrain('right', value);
  }
  get top(): number | null {
    return this.constraint('top');
  }
  set top(value: number | null) {
    this.constrain('top', value);
  }
  get bottom(): number | null {
    return this.constraint('bottom');
  }
  set bottom(value: number | null) {
    this.constrain('bottom', value);
  }
  get centerX(): number | null {
    return this.constraint('centerX');
  }
  set centerX(value: number | null) {
    this.constrain('centerX', value);
  }
  get centerY(): number | null {
    return this.constraint('centerY');
  }
  set centerY(value: number | null) {
    this.constrain('centerY', value);
  }
  get percentWidth(): number | null {
    return this.constraint('percentWidth');
  }
  set percentWidth(value: number | null) {
    this.constrain('percentWidth', value);
  }
  get percentHeight(): number | null {
    return this.constraint('percentHeight');
  }
  set percentHeight(value: number | null) {
    this.constrain('percentHeight', value);
  }
  get minWidth(): number {
    return this.constraint('minWidth');
  }
  set minWidth(value: number) {
    this.constrain('minWidth', value);
  }
  get maxWidth(): number {
    return this.constraint('maxWidth');
  }
  set maxWidth(value: number) {
    this.constrain('maxWidth', value);
  }
  get minHeight(): number {
    return this.constraint('minHeight');
  }
  set minHeight(value: number) {
    this.constrain('minHeight', value);
  }
  get maxHeight(): number {
    return this.constraint('maxHeight');
  }
  set maxHeight(value: number) {
    this.constrain('maxHeight', value);
  }
  get inFlow(): boolean {
    return this.constraint('inFlow');
  }
  set inFlow(value: boolean) {
    this.constrain('inFlow', value);
  }

  private constraint<K extends keyof Constraints>(key: K): Constraints[K] {
    return (this.constraints ?? NO_CONSTRAINTS)[key];
  }

  private constrain<K extends keyof Constraints>(key: K, value: Constraints[K]): void {
    if (this.constraint(key) === value) return;
    this.constraints ??= { ...NO_CONSTRAINTS };
    this.constraints[key] = value;
    // A new constraint moves the node even where code has placed it since.
    this.laidX = Number.NaN;
    this.laidY = Number.NaN;
    this.sizeChanged();
  }

  /** Engine: the constraints in force. */
  get pins(): Readonly<Constraints> {
    return this.constraints ?? NO_CONSTRAINTS;
  }

  /** Engine: the size that code has written, `NaN` where it has written none. */
  get written(): Readonly<Size> {
    return { width: this.writtenWidth, height: this.writtenHeight };
  }

  /** The size that the content asks for; kinds of nodes override this and call `sizeChanged` when it changes. */
  protected measure(): Size {
    return { width: 0, height: 0 };
  }

  /** Engine: the measured size, computed once until the content changes. */
  get measuredSize(): Readonly<Size> {
    this.measured ??= this.measure();
    return this.measured;
  }

  /** The content or a size has changed: this node and the groups above are laid out again before the next drawing. */
  sizeChanged(): void {
    this.measured = null;
    this.redraw();
    if (this.parent) this.parent.childChanged();
    else this.settleAlone();
  }

  /** A node without a parent has nothing to wait for. */
  protected settleAlone(): void {
    if (this.parent) return;
    const { minWidth, maxWidth, minHeight, maxHeight } = this.pins;
    const wanted = this.measuredSize;
    this.settleSize(
      clamp(Number.isNaN(this.writtenWidth) ? wanted.width : this.writtenWidth, minWidth, maxWidth),
      clamp(Number.isNaN(this.writtenHeight) ? wanted.height : this.writtenHeight, minHeight, maxHeight),
    );
  }

  /** Engine: layout gives the node its size. */
  settleSize(width: number, height: number): void {
    if (width === this.settledWidth && height === this.settledHeight) return;
    this.settledWidth = width;
    this.settledHeight = height;
    this.resized(width, height);
    this.place();
    this.emit('resize');
  }

  /** Engine: layout gives the node its place; a place that has not changed since the last layout is left to the code. */
  settlePlace(x: number | null, y: number | null): void {
    if (x !== null && x !== this.laidX) {
      this.laidX = x;
      this.placeX = x + this.pivotPointX;
    }
    if (y !== null && y !== this.laidY) {
      this.laidY = y;
      this.placeY = y + this.pivotPointY;
    }
    this.place();
  }

  /** A window manager's reset: x and y go back to 0 where no constraint holds the node, else to the constraint's place. */
  resetPosition(): void {
    this.placeX = 0;
    this.placeY = 0;
    this.laidX = Number.NaN;
    this.laidY = Number.NaN;
    this.place();
    this.parent?.childChanged();
  }

  /** Kinds of nodes fit their drawing to the new size here. */
  protected resized(_width: number, _height: number): void {}

  /** Brings sizes and places up to date before they are read. */
  protected settle(): void {
    let top: Group | null = null;
    for (let group = this.parent; group; group = group.parent) if (group.needsLayout) top = group;
    top?.layOut();
  }

  // ---- drawing

  /** Asks for a new drawing, unless nobody can see this node. */
  redraw(): void {
    const { stage } = this;
    if (!stage || stage.needsDrawing) return;
    for (let node: DisplayNode | null = this; node; node = node.parent) if (!node.shown) return;
    stage.needsDrawing = true;
  }
}

export function clamp(value: number, min: number, max: number): number {
  return Math.max(min, Math.min(max, value));
}
