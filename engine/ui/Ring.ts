/** A line along the edge that runs out from its end: what is left of a time. */
import { Texture } from 'pixi.js';
import { clamp, DisplayNode } from '../display/DisplayNode.ts';
import { Patches } from '../display/Patches.ts';

/** Where a side ends, in shares of the way around: it starts above the centre and runs clockwise. */
const TURNS = [1 / 8, 3 / 8, 5 / 8, 7 / 8, 1];

/** Two triangles for each side. */
const INDICES = new Uint16Array(
  TURNS.flatMap((_, side) => [0, 1, 2, 1, 2, 3].map(corner => 4 * side + corner)),
);

/** Each side is a strip whose ends are pushed about: a battle has dozens of these, and a new outline takes ten times as long. */
export class Ring extends DisplayNode {
  private shownShare = 1;
  private line = 2;

  declare readonly display: Patches;

  constructor() {
    super(new Patches());
    this.display.reserve(4 * TURNS.length, INDICES);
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
    return this.display.tint;
  }
  set color(value: number) {
    this.display.tint = value;
    this.redraw();
  }

  protected override resized(): void {
    this.draw();
  }

  private draw(): void {
    const { display, line, shownShare } = this;
    const { width, height } = this.settled;
    const { positions } = display.mesh;
    const fits = width > line && height > line;
    TURNS.forEach((turn, side) => {
      const from = TURNS[side - 1] ?? 0;
      const isShown = fits && shownShare > from;
      const [x1, y1] = edgeAt(from);
      const [x2, y2] = edgeAt(isShown ? Math.min(turn, shownShare) : from);
      const half = isShown ? line / 2 : 0;
      /** From where to where the piece reaches: its middle runs between two points of a square from -1 to 1. */
      const strip = (a: number, b: number, room: number) => {
        const at = (place: number) => (room + place * (room - line)) / 2;
        return [at(Math.min(a, b)) - half, at(Math.max(a, b)) + half] as const;
      };
      const [left, right] = strip(x1, x2, width);
      const [top, bottom] = strip(y1, y2, height);
      // The ring's outer corners are cut off: they would stand out beside rounded pictures.
      const outer = [top, right, bottom, left, top][side];
      const cut = (x: number, y: number) =>
        side % 2 === 0
          ? [y === outer ? clamp(x, half, width - half) : x, y]
          : [x, x === outer ? clamp(y, half, height - half) : y];
      positions.set(
        [cut(left, top), cut(right, top), cut(left, bottom), cut(right, bottom)].flat(),
        8 * side,
      );
    });
    display.changed(Texture.WHITE);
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
