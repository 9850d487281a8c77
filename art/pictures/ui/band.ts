/** A band of vermilion that fades at both ends, with a brush-written heading: celebrations begin with it. */
import { fade } from '../../draw/colour.ts';
import { write } from '../../draw/lettering.ts';
import { across, shape } from '../../draw/paint.ts';
import type { Picture } from '../../Picture.ts';
import { gold, red } from './palette.ts';

const WIDTH = 750;
const HEIGHT = 132;

export const band = (heading: string): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  draw(brush) {
    const sides = (colour: string) =>
      across(brush, 0, WIDTH, fade(colour, 0), [0.2, colour], [0.8, colour], fade(colour, 0));
    shape(brush, `M0 14 H${WIDTH} V${HEIGHT - 14} H0 Z`, sides(red.dark));
    shape(brush, `M0 26 H${WIDTH} V${HEIGHT - 26} H0 Z`, sides(red.mid));
    for (const y of [14, HEIGHT - 18]) shape(brush, `M0 ${y} H${WIDTH} V${y + 4} H0 Z`, sides(gold.mid));
    write(brush, heading, WIDTH / 2, HEIGHT / 2, {
      size: 76,
      colours: ['#fffbe0', '#ffe79a', [0.55, '#f0b93a'], '#b3701c'],
      edge: ['#4a120c', 5],
      spacing: 14,
    });
  },
});
