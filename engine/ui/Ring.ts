/** A line along the edge that runs out from its end: what is left of a time. */
import { Graphics } from 'pixi.js';
import { DisplayNode } from '../display/DisplayNode.ts';

/** Where the line turns, in shares of the way around: it starts above the centre and runs clockwise. */
const CORNERS = [1 / 8, 3 / 8, 5 / 8, 7 / 8];

export class Ring extends DisplayNode {
  private shownShare = 1;
  private line = 2;
  private lineColor = 0;

  declare readonly display: Graphics;

  constructor() {
    super(new Graphics());
  }

  /** What is left of the line, from 0 to 1. */
  get share(): number {
    return this.shownShare;
  }
  set share(value: number) {
    const share = Math.min(1, Math.max(0, value));
    if (share === this.shownShare) return;
    this.shownShare = share;
    this.draw();
  }

  /** Width of the line, which lies inside the edge. */
  get stroke(): number {
    return this.line;
  }
  set stroke(value: number) {
    this.line = value;
    this.draw();
  }

  get color(): number {
    return this.lineColor;
  }
  set color(value: number) {
    this.lineColor = value;
    this.draw();
  }

  protected override resized(): void {
    this.draw();
  }

  private draw(): void {
    const { display, line, shownShare } = this;
    const { width, height } = this.settled;
    display.clear();
    if (shownShare > 0 && width > line && height > line) {
      const turns = [0, ...CORNERS.filter(turn => turn < shownShare), shownShare];
      const points = turns.map(edgeAt).map(([x, y]) => ({
        x: (width + x * (width - line)) / 2,
        y: (height + y * (height - line)) / 2,
      }));
      // A whole line has no ends.
      const isWhole = shownShare === 1;
      display.poly(isWhole ? points.slice(0, -1) : points, isWhole);
      display.stroke({ color: this.lineColor, width: line, join: 'round' });
    }
    this.redraw();
  }
}

/** Where a hand that has turned so far points, on a square that reaches from -1 to 1. */
function edgeAt(turn: number): readonly [x: number, y: number] {
  const angle = turn * 2 * Math.PI;
  const [x, y] = [Math.sin(angle), -Math.cos(angle)];
  const reach = Math.max(Math.abs(x), Math.abs(y));
  return [x / reach, y / reach];
}
