/** Boxes, bars and marks: what players fill in, tick, push and read off. */
import { ArtConst } from '#data/const/ArtConst';
import { ColorConst } from '#data/const/ColorConst';
import { filtered } from '../../draw/colour.ts';
import { shadowed, shape } from '../../draw/paint.ts';
import type { Picture, Pictures } from '../../Picture.ts';
import { ball, box, disc, edges, fill, gloss, inset, line, stretching, sunken, type Tint } from './boxes.ts';
import { GOLD_EDGE, gold, jade, paper, red, wood } from './palette.ts';

const TICK = 'M-10 0 L-3 8 L11 -9';

/** The box or ring in front of a choice, empty or chosen. */
export function choice(form: 'box' | 'ring', chosen: boolean): Picture {
  const size = 52;
  const middle = size / 2;
  return {
    width: size,
    height: size,
    draw(brush) {
      const outside = form === 'ring' ? disc(middle, middle, 22) : box(4, 4, 44, 44, 11);
      shadowed(brush, 'rgba(60,30,5,0.5)', 2, 1, () => fill(brush, outside, wood.dark));
      const inside = edges(brush, outside, [
        [2, wood.mid],
        [3, GOLD_EDGE],
        [1.5, gold.dark],
      ]);
      fill(brush, inside, chosen && form === 'box' ? [jade.light, jade.mid] : [paper.mid, paper.cream]);
      sunken(brush, inside, 2, 4, 'rgba(60,30,5,0.55)');
      if (!chosen) return;
      if (form === 'ring') {
        ball(brush, middle, middle, 10.5, jade.light, jade.mid);
        line(brush, disc(middle, middle, 10.5), 1.5, jade.dark);
        return;
      }
      brush.save();
      brush.translate(middle, middle + 1);
      shape(brush, TICK, null, jade.night, 9);
      shape(brush, TICK, null, paper.white, 5);
      brush.restore();
    },
  };
}

/** Edges of slices are even, so that they end on whole pixels. */
const evenly = (points: number) => 2 * Math.ceil(points / 2);

const TROUGHS = {
  /** For life and the like, over any ground. */
  dark: ['#1a100a', '#3a281b'],
  /** On paper an empty one would look like a stroke of ink. */
  paper: ['#bfa673', '#dccb9c'],
} as const;

/** The empty trough of a bar. */
export const track = (height: number, kind: keyof typeof TROUGHS = 'dark'): Picture =>
  stretching(height, evenly(height / 2 + 1), (brush, width) => {
    const inside = edges(brush, box(0, 0, width, height, height), [
      [height > 16 ? 2 : 1.5, [gold.bronze, gold.mid]],
      [height > 16 && kind === 'dark' ? 1.5 : 0, wood.black],
    ]);
    fill(brush, inside, TROUGHS[kind]);
  });

/** What fills a trough; it stands inside, so it is lower than the trough by the edge. */
export const filling = (height: number, colours: readonly string[]): Picture =>
  stretching(height, evenly(height / 2), (brush, width) => {
    const all = box(0, 0, width, height, height);
    fill(brush, all, colours);
    if (height > 10) gloss(brush, inset(all, -2), 0.45, 0.42);
  });

/** The red dot that says: something waits here. */
export const redDot = (): Picture => ({
  width: 30,
  height: 30,
  draw(brush) {
    shadowed(brush, 'rgba(0,0,0,0.5)', 2, 1, () => fill(brush, disc(15, 15, 13), '#fff1c4'));
    ball(brush, 15, 15, 10, '#ff7a63', '#c22c1c');
    shape(brush, 'M15 9.5 V15.5 M15 20 V20.2', null, paper.white, 3.4);
  },
});

/** A small plate for a number or a word on a corner. */
export const badge = (tint: Tint, height: number): Picture =>
  stretching(height, height / 2 + 2, (brush, width) => {
    const outside = box(2, 1, width - 4, height - 4, height * 0.38);
    shadowed(brush, 'rgba(0,0,0,0.5)', 2, 1, () => fill(brush, outside, red.night));
    const inside = edges(brush, outside, [
      [2, GOLD_EDGE],
      [1, red.night],
    ]);
    fill(brush, inside, tint);
  });

/** The filling of a fighter's life bar, and once more in each colour in which it flashes. */
export const lifeFills = (name: string, colours: readonly string[]): Pictures => ({
  [name + ArtConst.IMAGE]: filling(10, colours),
  ...Object.fromEntries(
    Object.entries(ColorConst.FLASHES).map(([kind, matrix]) => {
      const flashing = colours.map(colour => filtered(colour, matrix));
      return [name + ArtConst.FLASH + kind + ArtConst.IMAGE, filling(10, flashing)];
    }),
  ),
});
