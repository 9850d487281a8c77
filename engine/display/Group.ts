/** A node that holds others, lays them out, and can clip and scroll them. */
import { Container, Graphics } from 'pixi.js';
import { needsParentSize, spansX, spansY } from './Constraints.ts';
import { clamp, DisplayNode, type Size } from './DisplayNode.ts';
import { arrange, type Layout, measureContent } from './layout.ts';
import { MAX_ROUNDS } from './SizedNode.ts';

export class Group extends DisplayNode {
  /** Off: the children take no touches either, whatever they say themselves. */
  childrenTouchable = true;

  readonly #children: DisplayNode[] = [];
  #layout: Layout = { kind: 'free' };
  /** Holds the children's drawings: the group's own drawing, or one inside it once the group clips or scrolls. */
  #content = this.display;
  #clipShape: Graphics | null = null;
  #clipRadius = 0;
  #scrollX = 0;
  #scrollY = 0;

  // ---- children

  get children(): readonly DisplayNode[] {
    return this.#children;
  }

  override get nodes(): readonly DisplayNode[] {
    return this.#children;
  }

  get numChildren(): number {
    return this.#children.length;
  }

  childAt(index: number): DisplayNode | undefined {
    return this.#children[index];
  }

  indexOf(child: DisplayNode): number {
    return this.#children.indexOf(child);
  }

  /** The nearest node below this one that bears `name`. */
  find(name: string): DisplayNode | undefined {
    const near = this.#children.find(child => child.name === name);
    if (near) return near;
    for (const child of this.#children) {
      const found = child instanceof Group ? child.find(name) : undefined;
      if (found) return found;
    }
    return undefined;
  }

  /** Adds the child on top, or at `index`; a child of this group only moves. An index beyond the end means the end. */
  addChild<Child extends DisplayNode>(child: Child, index = this.#children.length): Child {
    if (child.parent === this) {
      this.setIndex(child, index);
      return child;
    }
    if (this.lineage().includes(child)) throw new Error('A node cannot be added to itself or below itself');
    child.removeFromParent();
    const place = clamp(index, 0, this.#children.length);
    this.#children.splice(place, 0, child);
    child.parent = this;
    this.#content.addChildAt(child.display, place);
    child.forgetPlace();
    this.sizeChanged();
    this.redraw();
    if (this.stage) child.enterStage(this.stage);
    return child;
  }

  /** Removing is not destroying: the child may come back, here or elsewhere. */
  removeChild(child: DisplayNode): void {
    if (child.parent !== this) return;
    if (this.stage && !child.leaveStage()) return;
    // A listener may have removed the child itself.
    if (child.parent !== this) return;
    this.redraw();
    this.#children.splice(this.#children.indexOf(child), 1);
    this.#content.removeChild(child.display);
    child.parent = null;
    child.setStage(null);
    child.sizeChanged();
    this.sizeChanged();
  }

  removeChildren(): void {
    for (const child of [...this.#children]) this.removeChild(child);
  }

  /** Moves a child between its siblings; nobody is told. */
  setIndex(child: DisplayNode, index: number): void {
    const from = this.#children.indexOf(child);
    const to = clamp(index, 0, this.#children.length - 1);
    if (from < 0 || from === to) return;
    this.#children.splice(from, 1);
    this.#children.splice(to, 0, child);
    this.#content.setChildIndex(child.display, to);
    this.redraw();
    if (this.flows) this.sizeChanged();
  }

  /** Engine: a child draws with `next` from now on. */
  replaceDrawing(old: Container, next: Container): void {
    this.#content.addChildAt(next, this.#content.getChildIndex(old));
    this.#content.removeChild(old);
  }

  // ---- layout

  get layout(): Layout {
    return this.#layout;
  }
  set layout(value: Layout) {
    this.#layout = value;
    for (const child of this.#children) child.forgetPlace();
    this.sizeChanged();
  }

  /** Engine: this group places its children itself. */
  get flows(): boolean {
    return this.#layout.kind !== 'free';
  }

  protected override measure(width: number): Size {
    return measureContent(this.#layout, this.#children, width);
  }

  /**
   * Engine: code has moved a child. That can change the measured size, but measuring at every step of an animation
   * would cost more than drawing it: unless something hangs on the size, it waits until it is read.
   */
  childMoved(): void {
    if (this.sizeWaits || this.flows) return;
    this.forgetMeasures();
    if (!this.#sizedByContent) return;
    this.sizeWaits = true;
    if (this.#sizeMatters) this.sizeChanged();
    else this.parent?.childMoved();
  }

  get #sizedByContent(): boolean {
    const { written, pins } = this;
    return (Number.isNaN(written.width) && !spansX(pins)) || (Number.isNaN(written.height) && !spansY(pins));
  }

  get #sizeMatters(): boolean {
    return (
      this.#clipShape !== null ||
      this.hasListener('resize') ||
      needsParentSize(this.pins) ||
      this.parent?.flows === true ||
      this.#children.some(child => needsParentSize(child.pins))
    );
  }

  protected override sizeSettled(): void {
    this.needsLayout = this.needsPlaces = true;
    super.sizeSettled();
    this.#drawClip();
  }

  /** Engine: gives the children their sizes and places, if they wait for them. */
  placeChildren(): void {
    if (!this.needsPlaces) return;
    this.needsPlaces = false;
    arrange(this.#layout, this.#children, this.settled.width, this.settled.height);
  }

  override layOut(): void {
    for (let round = 0; this.needsLayout && round < MAX_ROUNDS; round++) {
      if (!this.parent) this.findSize();
      this.needsLayout = false;
      this.placeChildren();
      for (const child of this.#children) if (child.needsLayout) child.layOut();
    }
  }

  // ---- touch

  override nodeAt(x: number, y: number): DisplayNode | null {
    const inside = this.contains(x, y);
    if (this.#clipShape && !inside) return null;
    if (this.childrenTouchable) {
      for (let i = this.#children.length - 1; i >= 0; i--) {
        const child = this.#children[i];
        if (!child?.visible) continue;
        const point = { x, y };
        child.fromParent(point);
        const found = child.nodeAt(point.x, point.y);
        if (found) return found;
      }
    }
    return this.touchable && inside ? this : null;
  }

  // ---- clipping and scrolling

  /** Shows only what lies inside the group's own rectangle. */
  get clipped(): boolean {
    return this.#clipShape !== null;
  }
  set clipped(value: boolean) {
    if (value === this.clipped) return;
    this.#splitContent();
    if (value) {
      this.#clipShape = new Graphics();
      this.display.addChild(this.#clipShape);
      this.#content.mask = this.#clipShape;
      this.#drawClip();
    } else {
      this.#content.mask = null;
      this.#clipShape?.destroy();
      this.#clipShape = null;
      this.redraw();
    }
  }

  /** Radius of the clipped rectangle's corners; half the size makes a round window. */
  get clipRadius(): number {
    return this.#clipRadius;
  }
  set clipRadius(value: number) {
    this.#clipRadius = value;
    this.#drawClip();
  }

  #drawClip(): void {
    const clipShape = this.#clipShape;
    if (!clipShape) return;
    const { width, height } = this.settled;
    clipShape.clear().roundRect(0, 0, width, height, this.#clipRadius).fill(0xffffff);
    this.redraw();
  }

  /** Puts the children's drawings into a container of their own, which can be masked and pushed. */
  #splitContent(): void {
    if (this.#content !== this.display) return;
    this.#content = new Container();
    for (const child of this.#children) this.#content.addChild(child.display);
    this.display.addChildAt(this.#content, 0);
  }

  /**
   * Its drawing is kept for itself: it moves as a whole, and what comes and goes around it does not concern it. For a group that is
   * full and often shaken; each costs a drawing call of its own.
   */
  get drawnApart(): boolean {
    return this.display.isRenderGroup;
  }
  set drawnApart(value: boolean) {
    this.display.isRenderGroup = value;
    this.redraw();
  }

  /** How far the content is pushed to the left and up. */
  get scrollX(): number {
    return this.#scrollX;
  }
  set scrollX(value: number) {
    if (value === this.#scrollX) return;
    this.#splitContent();
    this.#scrollX = value;
    this.#content.x = -value;
    this.scrolled();
  }

  get scrollY(): number {
    return this.#scrollY;
  }
  set scrollY(value: number) {
    if (value === this.#scrollY) return;
    this.#splitContent();
    this.#scrollY = value;
    this.#content.y = -value;
    this.scrolled();
  }

  /** Engine: what the children's places need to be told on the stage. */
  get pushedX(): number {
    return this.#scrollX;
  }

  get pushedY(): number {
    return this.#scrollY;
  }

  /** The content has been pushed to another place. */
  protected scrolled(): void {
    this.redraw();
    this.parent?.childScrolled();
  }

  /** Engine: scrollers tell of it. */
  childScrolled(): void {}

  /** The size that the children take, whatever the size of the group. */
  get contentWidth(): number {
    return this.sizeAt(this.width).width;
  }

  get contentHeight(): number {
    return this.sizeAt(this.width).height;
  }
}
