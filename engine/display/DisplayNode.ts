/** Everything that can be shown: a place, a size, constraints, touch and events. */
import { Container, type ObservablePoint } from 'pixi.js';
import { FREE } from './Constraints.ts';
import { type ColorMatrix, colorFilter } from './colorFilter.ts';
import { SizedNode } from './SizedNode.ts';

export { clamp, type Size } from './SizedNode.ts';

export interface Place {
  x: number;
  y: number;
}

/**
 * `width` and `height` are the size before scaling. A width written by code wins over constraints, which win
 * over the measured size; writing `NaN` gives the size back to them. Sizes are right as soon as they are read.
 *
 * A node scales and turns about the point that its constraints hold it by (a centred one about its centre, one
 * pinned to the right about its right edge), else about its top left corner. A pivot set by code replaces that
 * point, and then lies at `x`, `y`.
 */
export class DisplayNode extends SizedNode {
  /** The display's own: where the point lies that the node is held by. */
  #position: ObservablePoint;
  /** From the top left corner to the point that the constraints hold the node by; `null` for the corner itself. */
  #grip: Place | null = null;
  /** Engine: the drawing behind this node. */
  readonly display: Container;

  name = '';
  /** Takes touches itself. A node that does not lets them through to what lies below. */
  touchable = true;

  #pivotX = 0;
  #pivotY = 0;
  /** The drawing has had a pivot other than its corner. */
  #turnsElsewhere = false;
  #visible = true;
  #covered = false;
  #filters: readonly ColorMatrix[] | null = null;

  /** The place that the last layout gave, so that a later one writes only what it changes. */
  #laidX: number | null = null;
  #laidY: number | null = null;

  constructor(display: Container = new Container()) {
    super();
    this.display = display;
    this.#position = display.position;
  }

  // ---- place

  get x(): number {
    this.#settlePlaced();
    return this.placedX;
  }
  set x(value: number) {
    const x = this.#grip === null ? value : value + this.#grip.x;
    const place = this.#position;
    if (x === place._x) return;
    place._x = x;
    this.#moved(place);
  }

  get y(): number {
    this.#settlePlaced();
    return this.placedY;
  }
  set y(value: number) {
    const y = this.#grip === null ? value : value + this.#grip.y;
    const place = this.#position;
    if (y === place._y) return;
    place._y = y;
    this.#moved(place);
  }

  /** The place as it stands, without a layout before. */
  get placedX(): number {
    return this.#position.x - (this.#grip?.x ?? 0);
  }
  get placedY(): number {
    return this.#position.y - (this.#grip?.y ?? 0);
  }

  /** Only constraints and the flow of a parent can change a place behind the code's back. */
  #settlePlaced(): void {
    if (this.pins !== FREE || this.parent?.flows) this.settle();
  }

  /**
   * Runs for every step of every animation: the questions are asked here because most answers are no. That is also why the
   * point is written without its setter, which would tell the drawing of each coordinate.
   */
  #moved(place: ObservablePoint): void {
    const { display, parent, stage } = this;
    if (display.didChange) display._didContainerChangeTick++;
    else display._onUpdate(place);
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
    this.display.visible = value && !this.#covered;
    this.redraw();
  }

  /** Engine: something that hides the whole stage lies above this node (see `Curtain`). */
  get covered(): boolean {
    return this.#covered;
  }
  set covered(value: boolean) {
    this.#covered = value;
    this.display.visible = this.#visible && !value;
  }

  /** Colour matrices, applied one after another; `null` for none. */
  get filters(): readonly ColorMatrix[] | null {
    return this.#filters;
  }
  set filters(value: readonly ColorMatrix[] | null) {
    if (value === this.#filters) return;
    this.#filters = value;
    this.recolor(value ?? []);
    this.redraw();
  }

  /** Each filter costs a drawing pass and a new order of drawing: kinds of nodes that know their colours change these. */
  protected recolor(matrices: readonly ColorMatrix[]): void {
    this.display.filters = matrices.map(colorFilter);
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
    point.x = x * cos - y * sin + position.x - (this.parent?.pushedX ?? 0);
    point.y = x * sin + y * cos + position.y - (this.parent?.pushedY ?? 0);
  }

  /** Engine: carries a point of the parent's space over to this node's. */
  fromParent(point: Place): void {
    const { position, pivot, scale, rotation } = this.display;
    const x = point.x - position.x + (this.parent?.pushedX ?? 0);
    const y = point.y - position.y + (this.parent?.pushedY ?? 0);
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
    const { width, height } = this.settled;
    const { left, right, centerX, top, bottom, centerY } = this.pins;
    const pivoted = this.#pivotX !== 0 || this.#pivotY !== 0;
    const gripX = pivoted ? 0 : width * heldAt(left, right, centerX);
    const gripY = pivoted ? 0 : height * heldAt(top, bottom, centerY);
    // Reading Pixi's pivot makes one, and most nodes never need it.
    if (pivoted || gripX !== 0 || gripY !== 0 || this.#turnsElsewhere) {
      display.pivot.set(pivoted ? this.#pivotX : gripX, pivoted ? this.#pivotY : gripY);
      this.#turnsElsewhere = true;
    }
    this.#grip = gripX !== 0 || gripY !== 0 ? { x: gripX, y: gripY } : null;
    this.#position.set(x + gripX, y + gripY);
    this.redraw();
  }

  protected override sizeSettled(): void {
    this.#hold();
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
  override forgetPlace(): void {
    this.#laidX = null;
    this.#laidY = null;
  }

  // ---- drawing

  /** Asks for a new drawing, unless nobody can see this node. */
  redraw(): void {
    const { stage } = this;
    if (stage && !stage.needsDrawing && this.isSeen) stage.needsDrawing = true;
  }

  /**
   * Clear at once, and off its parent within a second, unless it is shown again. For what comes and goes in the middle of much
   * else: a change of what is drawn takes its frame twice the time of others, so this one waits for the next.
   */
  vanish(onGone?: () => void): void {
    this.alpha = 0;
    if (this.stage) this.stage.clearLater(this, onGone);
    else {
      this.removeFromParent();
      onGone?.();
    }
  }

  /** Engine: neither this node nor a parent is hidden. */
  get isShown(): boolean {
    for (let node: DisplayNode | null = this; node; node = node.parent) if (!node.#visible) return false;
    return true;
  }

  /** Engine: it is shown, and nothing covers the whole stage above it. */
  get isSeen(): boolean {
    for (let node: DisplayNode | null = this; node; node = node.parent)
      if (!node.#visible || node.#covered) return false;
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
    if (this.#filters) next.filters = this.#filters.map(colorFilter);
    this.parent?.replaceDrawing(old, next);
    (this as { display: Container }).display = next;
    this.#position = next.position;
    old.destroy();
    this.redraw();
  }

  /** Engine: a node that has waited to be shown is, from the next drawing on (see `Stage.awaitSight`). */
  seen(): void {}

  /** Engine: letters have come that a text lacked when it was written; `renew` measures it with them. */
  get isOutdated(): boolean {
    return false;
  }
  renew(): void {}

  /** Engine: costly drawings (texts) are made here, once before the stage is drawn (see `Stage.paintLater`). */
  paint(_pixelsPerPoint: number): void {}

  /** Engine: draws letters that `paint` will need, until `end` by the page's clock. Tells whether all are there. */
  drawLetters(_pixelsPerPoint: number, _end: number): boolean {
    return true;
  }
}

/** Which share of the size lies before the point that these constraints hold. */
function heldAt(near: number | null, far: number | null, center: number | null): number {
  if (center !== null || (near !== null && far !== null)) return 0.5;
  return far !== null ? 1 : 0;
}
