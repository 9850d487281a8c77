/** The tree of prayers on its island, and the evening around it. */
import { fade } from '../draw/colour.ts';
import { cloudSea, curledCloud, moon, mountains, sky } from '../draw/landscape.ts';
import { apart, circle, outward, shape } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';
import { blossom, island } from './scenery/landmarks.ts';

const [WIDTH, HEIGHT] = [636, 472];

export const pictures: Pictures = {
  pray_tree_ground_png: {
    width: WIDTH,
    height: HEIGHT,
    painting: true,
    package: 'game',
    draw(brush) {
      sky(brush, WIDTH, HEIGHT, '#1c2350', '#5b3f7a', '#e79a8a');
      moon(brush, WIDTH / 2, 170, 120, '#fff3cf');
      mountains(brush, {
        seed: 91,
        width: WIDTH,
        foot: 420,
        height: 190,
        spread: 220,
        ink: '#3d2b54',
        mist: '#d98f8f',
      });
      cloudSea(brush, 380, HEIGHT + 40, ['#d99aa0', '#f6d3c4'], '#fff0e4', 12, WIDTH);
      curledCloud(brush, 90, 440, 70, fade('#ffffff', 0.5), fade('#ffe0c8', 0.6));
      curledCloud(brush, 560, 430, 80, fade('#ffffff', 0.5), fade('#ffe0c8', 0.6));
    },
  },
  pray_tree_png: {
    width: 420,
    height: 400,
    draw(brush) {
      apart(brush, () => {
        shape(
          brush,
          circle(210, 190, 180),
          outward(brush, 210, 190, 180, fade('#ffe6a8', 0.45), fade('#ffe6a8', 0)),
        );
      });
      island(brush, 210, 330, 0.7, '#6a5a72', '#a7c98a');
      blossom(brush, 210, 318, 1.05, '#6b4526', '#f4a9c0', 17);
    },
  },
};
