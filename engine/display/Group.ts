/** A node that holds others, lays them out, and can clip and scroll them. */
import { Container, Graphics } from 'pixi.js';
import { clamp, DisplayNode, type Size } from './DisplayNode.ts';
import { arrange, type Layout, measureContent } from './layout.ts';

export class Group extends DisplayNode {
  /** Off: the children take no touches either, whatever they say themselves. */
  childrenTouchable = true;

  private readonly list: DisplayNode[] = [];
  private arrangement: Layout = { kind: 'free' };
  /** Pixi holds the children's drawings here, apart from the group's own. */
  private readonly content = new Container();
  private clipShape: Graphics | null = null;
  private offsetX = 0;
  private offsetY = 0;
  private laying = false;

  /** Engine: a child, a size or a constraint below has changed since the last layout. */
  needsLayout = false;

  constructor() {
    super();
    this.display.addChild(this.content);
  }

  // ---- children

  get children(): readonly DisplayNode[] {
    return this.list;
  }

  override get nodes(): readonly DisplayNode[] {
    return this.list;
  }

  get numChildren(): number {
    return this.list.length;
  }

  childAt(index: number): DisplayNode | undefined {
    return this.list[index];
  }

  indexOf(child: DisplayNode): number {
    return this.list.indexOf(child);
  }

  /** The nearest node below this one that bears `name`. */
  find(name: string): DisplayNode | undefined {
    const near = this.list.find(child => child.name === name);
    if (near) return near;
    for (const child of this.list) {
      const found = child instanceof Group ? child.find(name) : undefined;
      if (found) return found;
    }
    return undefined;
  }

  /** Adds the child on top, or at `index`; a child of this group only moves. An index beyond the end means the end. */
  addChild<Child extends DisplayNode>(child: Child, index = this.list.length): Child {
    if (child.parent === this) {
      this.setIndex(child, index);
      return child;
    }
    child.removeFromParent();
    const place = clamp(index, 0, this.list.length);
    this.list.splice(place, 0, child);
    child.parent = this;
    this.content.addChildAt(child.display, place);
    this.childChanged();
    if (this.stage) child.enterStage(this.stage);
    return child;
  }

  /** Removing is not destroying: the child may come back, here or elsewhere. */
  removeChild(child: DisplayNode): void {
    if (child.parent !== this) return;
    // A listener may move the child on, and has then done this work.
    if (this.stage) child.leaveStage();
    if (child.parent !== this) return;
    this.redraw();
    this.list.splice(this.list.indexOf(child), 1);
    this.content.removeChild(child.display);
    child.parent = null;
    child.setStage(null);
    this.childChanged();
  }

  removeChildren(): void {
    for (const child of [...this.list]) this.removeChild(child);
  }

  /** Moves a child between its siblings; nobody is told. */
  setIndex(child: DisplayNode, index: number): void {
    const from = this.list.indexOf(child);
    const to = clamp(index, 0, this.list.length - 1);
    if (from < 0 || from === to) return;
    this.list.splice(from, 1);
    this.list.splice(to, 0, child);
    this.content.setChildIndex(child.display, to);
    this.childChanged();
  }

  // ---- layout

  get layout(): Layout {
    return this.arrangement;
  }
  set layout(value: Layout) {
    this.arrangement = value;
    this.childChanged();
  }

  protected override measure(): Size {
    return measureContent(this.arrangement, this.list);
  }

  /** Engine: something below asks for a new layout. */
  childChanged(): void {
    if (this.needsLayout || this.laying) return;
    this.needsLayout = true;
    this.sizeChanged();
  }

  protected override resized(width: number, height: number): void {
    this.needsLayout = true;
    if (this.clipShape) this.drawClip(width, height);
  }

  /** Engine: brings this group and everything below up to date. */
  layOut(): void {
    if (this.laying) return;
    this.laying = true;
    if (!this.parent) this.settleAlone();
    this.needsLayout = false;
    arrange(this.arrangement, this.list, this.width, this.height);
    this.laying = false;
    for (const child of this.list) if (child instanceof Group && child.needsLayout) child.layOut();
  }

  // ---- clipping and scrolling

  /** Shows only what lies inside the group's own rectangle. */
  get clipped(): boolean {
    return this.clipShape !== null;
  }
  set clipped(value: boolean) {
    if (value === this.clipped) return;
    if (value) {
      this.clipShape = new Graphics();
      this.display.addChild(this.clipShape);
      this.drawClip(this.width, this.height);
    } else {
      this.clipShape?.destroy();
      this.clipShape = null;
    }
    this.content.mask = this.clipShape;
    this.redraw();
  }

  private drawClip(width: number, height: number): void {
    this.clipShape?.clear().rect(0, 0, width, height).fill(0xffffff);
  }

  /** How far the content is pushed to the left and up. */
  get scrollX(): number {
    return this.offsetX;
  }
  set scrollX(value: number) {
    this.offsetX = value;
    this.content.x = -value;
    this.redraw();
  }

  get scrollY(): number {
    return this.offsetY;
  }
  set scrollY(value: number) {
    this.offsetY = value;
    this.content.y = -value;
    this.redraw();
  }

  /** The size that the children take, whatever the size of the group. */
  get contentWidth(): number {
    this.settle();
    return this.measuredSize.width;
  }

  get contentHeight(): number {
    this.settle();
    return this.measuredSize.height;
  }
}
