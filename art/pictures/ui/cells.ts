/** Frames around items and heads, and what marks a cell as empty, chosen or locked. */
import { GameConst } from '#data/const/GameConst';
import { mix } from '../../draw/colour.ts';
import { apart, downward, outward, shadowed, shape } from '../../draw/paint.ts';
import type { Brush, Picture } from '../../Picture.ts';
import {
  type Box,
  ball,
  box,
  disc,
  eachCorner,
  edges,
  fill,
  inset,
  line,
  outline,
  ring,
  sunken,
} from './boxes.ts';
import { BRONZE_EDGE, GOLD_EDGE, gold, ink, jade, paper, wood } from './palette.ts';

const SIZE = 120;
const OUTSIDE: Box = box(3, 2, SIZE - 6, SIZE - 6, 16);

/** Ground colours by quality, from plain to divine. */
const QUALITIES = ['#93897a', '#43a364', '#3d8fe0', '#b94fd0', '#e08a3a', '#dc4535', '#dca021'];

/** Tells the quality without its colour. The studs sit in the upper corners: below, counts would cover them. */
export function qualityCorners(brush: Brush, around: Box, quality: number, scale = 1): void {
  if (quality < 2) return;
  const studs = GameConst.QUALITY_STUDS[quality] ?? 0;
  const ground = mix(QUALITIES[quality - 1] as string, wood.black, 0.72);
  eachCorner(brush, around, isUpper => {
    brush.scale(scale, scale);
    const pairs = isUpper ? Math.floor(studs / 2) : 0;
    plate(brush, 14 + 11 * pairs, ground);
    if (!isUpper) return;
    // An odd one sits in the corner itself, the others in pairs on its arms.
    if (studs % 2 === 1) stud(brush, 8, 8);
    for (let pair = 0; pair < pairs; pair++) {
      const along = 19 + 11 * pair;
      stud(brush, along, 7);
      stud(brush, 7, along);
    }
  });
}

/** Fits into a corner, with an arm along each edge. */
const plate = (brush: Brush, arm: number, ground: string) =>
  shape(
    brush,
    `M1 ${arm + 5} V9 Q1 1 9 1 H${arm + 5} L${arm} 13 H15 Q13 13 13 15 V${arm} Z`,
    ground,
    gold.mid,
    1.5,
  );

export const stud = (brush: Brush, x: number, y: number): void =>
  shape(brush, `M${x - 5} ${y} L${x} ${y - 5} L${x + 5} ${y} L${x} ${y + 5} Z`, gold.pale, gold.dark, 1);

/** From stud to stud, as seen from the middle of a ring. */
const STEP = Math.PI / 11;

/** On the upper edge of a round frame: `reach` is the radius of the middle of that edge. */
export function ringStuds(brush: Brush, x: number, y: number, reach: number, quality: number): void {
  const studs = GameConst.QUALITY_STUDS[quality] ?? 0;
  if (studs === 0) return;
  const end = ((studs + 0.3) * STEP) / 2;
  const [left, top] = [-reach * Math.sin(end), -reach * Math.cos(end)];
  const arc = `M${left} ${top} A${reach} ${reach} 0 0 1 ${-left} ${top}`;
  apart(brush, () => {
    brush.translate(x, y);
    shape(brush, arc, null, gold.mid, 15);
    shape(brush, arc, null, mix(QUALITIES[quality - 1] ?? gold.dark, wood.black, 0.72), 12);
    brush.rotate((-(studs - 1) / 2) * STEP);
    for (let i = 0; i < studs; i++) {
      stud(brush, 0, -reach);
      brush.rotate(STEP);
    }
  });
}

/** Higher than wide it is a card. */
export const qualityFrame = (quality: number, width = SIZE, height = SIZE): Picture => ({
  width,
  height,
  draw(brush) {
    const colour = QUALITIES[quality - 1] as string;
    const outside = box(3, 2, width - 6, height - 6, 16);
    shadowed(brush, 'rgba(0,0,0,0.5)', 4, 2, () => fill(brush, outside, wood.dark));
    const inside = edges(brush, outside, [
      [2, wood.dark],
      [3.5, quality < 2 ? ['#e8dcc2', '#b9a888', '#8b7a5e'] : GOLD_EDGE],
      [1.5, mix(colour, '#000000', 0.55)],
    ]);
    const light = outward(
      brush,
      width / 2,
      height * 0.4,
      height * 0.62,
      mix(colour, '#ffffff', 0.16),
      mix(colour, '#000000', 0.3),
      mix(colour, '#000000', 0.62),
    );
    shape(brush, outline(inside), light);
    line(brush, inside, 3, mix(colour, '#ffffff', 0.22));
    line(brush, inset(inside, 3), 1.5, 'rgba(0,0,0,0.25)');
    qualityCorners(brush, inset(inside, -5), quality);
  },
});

/** A place where something could lie. */
export const emptyCell = (): Picture => ({
  width: SIZE,
  height: SIZE,
  draw(brush) {
    const inside = edges(brush, OUTSIDE, [
      [2, '#b89a63'],
      [1, gold.dark],
    ]);
    fill(brush, inside, ['#c3ab78', '#d8c595']);
    sunken(brush, inside, 3, 7, 'rgba(60,35,5,0.6)');
  },
});

/** The same on paintings, where paper would look like a hole: night-blue glass. */
export const glassCell = (): Picture => ({
  width: SIZE,
  height: SIZE,
  draw(brush) {
    const inside = edges(brush, OUTSIDE, [
      [2, gold.mid],
      [1, gold.dark],
    ]);
    fill(brush, inside, ['#1d3a54', '#3a6f84']);
    sunken(brush, inside, 3, 7, 'rgba(0,10,24,0.6)');
  },
});

/** Lies over a chosen cell: a bright ring, and a tick on the corner where no count stands. */
/** With `ticked` off it only says which cell is looked at, beside signs for what has been done. */
export const chosenCell = (ticked = true): Picture => ({
  width: SIZE + 12,
  height: SIZE + 12,
  draw(brush) {
    const edge = box(5, 4, SIZE + 2, SIZE + 2, 20);
    shadowed(brush, '#ffe27a', 5, 0, () => line(brush, edge, 5, ['#fff6cf', '#ffe27a', '#f0b945']));
    line(brush, inset(edge, 5), 1.5, gold.dark);
    if (!ticked) return;
    const [x, y] = [20, SIZE - 8];
    shadowed(brush, 'rgba(0,0,0,0.5)', 3, 1, () => fill(brush, disc(x, y, 18), gold.pale));
    fill(brush, disc(x, y, 15), [jade.light, jade.mid]);
    shape(brush, `M${x - 7} ${y} L${x - 2} ${y + 6} L${x + 8} ${y - 6}`, null, paper.white, 4.5);
  },
});

/** Behind a player's head. */
export const headGround = (): Picture => ({
  width: 92,
  height: 92,
  draw: brush => ball(brush, 46, 46, 46, ink.light, ink.deep),
});

/** The round frame around a player's head; its middle lies at 58, 50 and stays open. */
export const headFrame = (): Picture => ({
  width: 116,
  height: 104,
  draw(brush) {
    brush.translate(58, 50);
    shadowed(brush, 'rgba(0,0,0,0.6)', 4, 2, () => ring(brush, 50, 42, wood.dark));
    ring(brush, 48, 43.5, downward(brush, -50, 50, ...GOLD_EDGE, BRONZE_EDGE[0]));
    ring(brush, 43.5, 42, ink.deep);
    for (const turn of [0, 90, 180, 270]) {
      brush.save();
      brush.rotate((turn * Math.PI) / 180);
      shape(brush, 'M-7 -46 L0 -52 L7 -46 L0 -40 Z', gold.pale, wood.dark, 2);
      brush.restore();
    }
  },
});
