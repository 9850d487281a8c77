/** What is painted on the paper of the large frames: it shows where nothing lies on it. */
import { mountains, pagoda, pine } from '../draw/landscape.ts';
import { apart } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';

const WIDTH = 710;
const HEIGHT = 460;
/** Thin ink, and the colour that it has run into. */
const [INK, MIST] = ['#a98a58', '#e6d3a6'];

export const pictures: Pictures = {
  paper_hills_png: {
    width: WIDTH,
    height: HEIGHT,
    painting: true,
    draw(brush) {
      const range = { ink: INK, mist: MIST, width: WIDTH, spread: 250 };
      apart(brush, () => {
        brush.globalAlpha = 0.5;
        mountains(brush, { ...range, seed: 21, foot: 330, height: 230, valley: 0.62 });
      });
      pagoda(brush, 596, 352, 0.62, INK, MIST);
      mountains(brush, { ...range, seed: 34, foot: 430, height: 170, spread: 320, valley: 0.5 });
      pine(brush, 78, 452, 0.8, INK, '#b99c69', 5);
    },
  },
};
