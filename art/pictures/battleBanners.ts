/** What the battle screen calls out. It has them ready before the first battle, so they stand apart from what only battles show. */
import { fade } from '../draw/colour.ts';
import { gilt, write } from '../draw/lettering.ts';
import { across, shape } from '../draw/paint.ts';
import type { Picture, Pictures } from '../Picture.ts';

/** A stroke of ink across the screen with words on it. */
const banner = (words: string, ink: string): Picture => ({
  width: 640,
  height: 170,
  draw(brush) {
    brush.translate(320, 85);
    const stroke =
      'M-312 14 Q-250 -56 -90 -52 Q120 -72 306 -34 Q250 -16 300 8 Q230 22 246 44 Q40 66 -140 58 Q-270 62 -312 14 Z';
    shape(brush, stroke, across(brush, -312, 306, '#140b0af0', ink, ink, fade(ink, 0.1)));
    shape(brush, 'M-286 -24 Q-60 -62 262 -40 M-262 44 Q-40 62 212 44', null, '#f4c75acc', 3);
    write(brush, words, 0, 0, { ...gilt(92), edge: ['#3a0e0a', 5], spacing: 10 });
  },
});

export const pictures: Pictures = {
  img_battle_begins_png: banner('战斗开始', '#7a1f16'),
  img_site_power_png: banner('天地之势', '#1f4a46'),
};
