/** The evening around the tree of prayers, which moves by itself: `effects/prayTree.ts`. */
import { fade } from '../draw/colour.ts';
import { cloudSea, curledCloud, moon, mountains, sky } from '../draw/landscape.ts';
import type { Pictures } from '../Picture.ts';

/**
 * The size serves the picture and the calls that span it, while the heights of moon, mountains and
 * clouds are fixed numbers. Whoever changes HEIGHT has to move those by hand.
 */
const [WIDTH, HEIGHT] = [636, 472];

export const pictures: Pictures = {
  pray_tree_ground_png: {
    width: WIDTH,
    height: HEIGHT,
    painting: true,
    package: 'game',
    // The order is back to front, as each call paints over the ones before it. The cloud sea is
    // given 512 as its end, 40 beyond the lower edge.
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
};
