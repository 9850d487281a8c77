/** A band of vermilion that fades at both ends, with a brush-written heading: celebrations begin with it. */
import { gilt, write } from '../../draw/lettering.ts';
import { fadingStrip } from '../../draw/paint.ts';
import type { Picture } from '../../Picture.ts';
import { gold, red } from './palette.ts';

const WIDTH = 750;
const HEIGHT = 132;

export const band = (heading: string): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    fadingStrip(brush, WIDTH, 14, HEIGHT - 28, red.dark);
    fadingStrip(brush, WIDTH, 26, HEIGHT - 52, red.mid);
    for (const y of [14, HEIGHT - 18]) fadingStrip(brush, WIDTH, y, 4, gold.mid);
    write(brush, heading, WIDTH / 2, HEIGHT / 2, { ...gilt(76), edge: ['#4a120c', 5], spacing: 14 });
  },
});
