/**
 * What belongs to the heroes' way: the glitter on their earnings, their fright, the lamps beside the next challenge, and the
 * dusk in which the screen's labels stand.
 */
import { circle, downward, outward, shape } from '../draw/paint.ts';
import { glow, star } from '../effects/light/light.ts';
import type { Picture, Pictures } from '../Picture.ts';

/** One is lit for every second until the next boss is challenged by itself. */
const lamp = (lit: boolean): Picture => ({
  width: 28,
  height: 28,
  draw(brush) {
    brush.translate(14, 14);
    if (lit) glow(brush, 14, '#ffcf4a', 0.9);
    shape(brush, circle(0, 0, 8), outward(brush, -2, -3, 9, ...(lit ? LIT : OUT)), '#3a2412', 2);
  },
});
const LIT = ['#fffbe0', '#ffb93a'];
const OUT = ['#6f7a74', '#26302c'];

export const pictures: Pictures = {
  img_lamp_png: lamp(false),
  img_lamp_on_png: lamp(true),
  img_sparkle_png: {
    width: 24,
    height: 24,
    draw(brush) {
      brush.translate(12, 12);
      star(brush, 12, 4, 0, 1, '#fff3c0');
    },
  },
  /** Over whoever is startled. */
  img_alert_png: {
    width: 44,
    height: 60,
    draw(brush) {
      brush.translate(22, 0);
      shape(
        brush,
        'M-11 4 Q0 -1 11 4 L6 38 H-6 Z',
        downward(brush, 0, 40, '#fff0a0', '#ff8a2a'),
        '#5f140a',
        4,
      );
      shape(brush, 'M-8 50 A8 7 0 1 1 8 50 A8 7 0 1 1 -8 50 Z', '#ffb04a', '#5f140a', 4);
    },
  },
  /** Stretched over the screen. */
  img_dusk_png: {
    width: 8,
    height: 400,
    draw(brush) {
      const dusk = (strength: number) => `rgba(7, 24, 24, ${strength})`;
      brush.fillStyle = downward(
        brush,
        0,
        400,
        [0, dusk(0.55)],
        [0.14, dusk(0)],
        [0.6, dusk(0)],
        [0.78, dusk(0.5)],
        [1, dusk(0.82)],
      );
      brush.fillRect(0, 0, 8, 400);
    },
  },
};
