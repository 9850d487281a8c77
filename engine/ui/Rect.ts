/** A plain rectangle: grounds, frames, the shade behind a window. */
import { Graphics } from 'pixi.js';
import type { Ground } from '../display/Curtain.ts';
import { DisplayNode } from '../display/DisplayNode.ts';

/** An opening that shows what lies behind and lets touches through. With a radius it has round corners. */
export interface Hole {
  x: number;
  y: number;
  width: number;
  height: number;
  radius?: number;
}

export class Rect extends DisplayNode implements Ground {
  private fill = 0;
  private fillOpacity = 1;
  private line = 0;
  private lineColor = 0;
  private corner = 0;
  private opening: Hole | null = null;

  declare readonly display: Graphics;

  constructor() {
    super(new Graphics());
  }

  get color(): number {
    return this.fill;
  }
  set color(value: number) {
    this.fill = value;
    this.draw();
  }

  /** Of the ground alone; `alpha` is that of the whole. */
  get fillAlpha(): number {
    return this.fillOpacity;
  }
  set fillAlpha(value: number) {
    this.fillOpacity = value;
    this.draw();
  }

  /** Width of the line along the edge, inside it; 0 for none. */
  get stroke(): number {
    return this.line;
  }
  set stroke(value: number) {
    this.line = value;
    this.draw();
  }

  get strokeColor(): number {
    return this.lineColor;
  }
  set strokeColor(value: number) {
    this.lineColor = value;
    this.draw();
  }

  /** Of the corners. */
  get radius(): number {
    return this.corner;
  }
  set radius(value: number) {
    this.corner = value;
    this.draw();
  }

  get hole(): Hole | null {
    return this.opening;
  }
  set hole(value: Hole | null) {
    this.opening = value;
    this.draw();
  }

  override contains(x: number, y: number): boolean {
    const { opening } = this;
    return super.contains(x, y) && !(opening && isInHole(opening, x, y));
  }

  /** Engine: nothing shows through it. */
  get opaque(): boolean {
    return this.fillOpacity === 1 && this.corner === 0 && this.opening === null;
  }

  protected override entering(): void {
    this.stage?.curtain.consider(this);
  }

  protected override resized(): void {
    this.stage?.curtain.consider(this);
    this.draw();
  }

  private draw(): void {
    const { display, line, opening } = this;
    const { width, height } = this.settled;
    display.clear();
    if (width > 0 && height > 0) {
      display.roundRect(0, 0, width, height, this.corner).fill({ color: this.fill, alpha: this.fillOpacity });
      if (opening)
        display.roundRect(opening.x, opening.y, opening.width, opening.height, opening.radius ?? 0).cut();
      if (line > 0) {
        display.roundRect(0, 0, width, height, this.corner);
        display.stroke({ color: this.lineColor, width: line, alignment: 1 });
      }
    }
    this.redraw();
  }
}

function isInHole({ x, y, width, height, radius = 0 }: Hole, px: number, py: number): boolean {
  const corner = Math.min(radius, width / 2, height / 2);
  // How far the point lies beyond the inner rectangle on whose edge the corners are centred.
  const dx = Math.abs(px - x - width / 2) - (width / 2 - corner);
  const dy = Math.abs(py - y - height / 2) - (height / 2 - corner);
  return corner > 0 ? Math.hypot(Math.max(0, dx), Math.max(0, dy)) < corner : dx < 0 && dy < 0;
}
