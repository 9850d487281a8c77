/** What is painted on the paper of the large frames: it shows where nothing lies on it. */
import { mountains, pagoda, pine } from '../draw/landscape.ts';
import { apart, downward } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';

const WIDTH = 710;
const HEIGHT = 460;
/** Below the first all is mist: a strip of paper under a list or a panel stays blank. Above the second nothing is. */
const [MISTY, CLEAR] = [352, 270];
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
        mountains(brush, { ...range, seed: 21, foot: 270, height: 230, valley: 0.62 });
      });
      pagoda(brush, 596, 282, 0.62, INK, MIST);
      mountains(brush, { ...range, seed: 34, foot: 370, height: 190, spread: 320, valley: 0.5 });
      pine(brush, 78, 372, 0.8, INK, '#b99c69', 5);
      apart(brush, () => {
        brush.globalCompositeOperation = 'destination-out';
        brush.fillStyle = downward(brush, CLEAR, MISTY, 'rgba(0,0,0,0)', '#000');
        brush.fillRect(0, CLEAR, WIDTH, HEIGHT - CLEAR);
      });
    },
  },
};
