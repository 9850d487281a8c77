/** What glitters on the idle earnings. */
import { star } from '../effects/light/light.ts';
import type { Pictures } from '../Picture.ts';

export const pictures: Pictures = {
  img_sparkle_png: {
    width: 24,
    height: 24,
    draw(brush) {
      brush.translate(12, 12);
      star(brush, 12, 4, 0, 1, '#fff3c0');
    },
  },
};
