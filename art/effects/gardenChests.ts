/** The chests of the garden, by the way in which they open: they wait with a glimmer, and spring open in light. */
import { ArtConst } from '#data/const/ArtConst';
import { GardenConst } from '#data/const/GardenConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { emblem } from '../draw/emblem.ts';
import { apart } from '../draw/paint.ts';
import { glow, star } from './light/light.ts';

/**
 * Makes one clip for each box, alike but for the colours of wood and light. The idle sequence
 * loops a breathing glow with a glint on top, and the play sequence shakes the chest, swaps its
 * emblem and lets the light rise.
 */
const { ACTION, GARDEN_CHEST } = ArtConst;
const { BOX_1, BOX_2, BOX_3 } = GardenConst.BOX;
const SIZE = 84;

const chest = (colour: string, light: string): Clip => ({
  room: [-70, -116, 70, 14],
  frameRate: 12,
  sequences: {
    [ACTION.IDLE]: frames(16, (brush, share) => {
      brush.translate(0, -40);
      glow(brush, 54, light, 0.4 + 0.14 * Math.sin(share * Math.PI * 2));
      emblem(brush, 'locked-chest', colour, 0, 0, SIZE);
      // The glint lives in the first half of the loop only, brightest at share 0.25; the negative
      // half of the sine is cut to 0.
      const strength = Math.max(0, Math.sin(share * Math.PI * 2));
      if (strength === 0) return;
      brush.translate(24, -24);
      star(brush, 13, 4, 0, strength, '#fffbe0');
    }),
    [ACTION.PLAY]: frames(9, (brush, share) => {
      brush.translate(0, -40);
      apart(brush, () => {
        brush.translate(0, -16 * share);
        glow(brush, 40 + 28 * share, light, 0.5 + 0.45 * share);
      });
      // The shaking stops at share 0.4, just before the open chest replaces the locked one at
      // 0.45.
      const shake = share < 0.4 ? Math.sin(share * 40) * 5 : 0;
      brush.translate(shake, 0);
      emblem(brush, share < 0.45 ? 'locked-chest' : 'open-treasure-chest', colour, 0, 0, SIZE);
    }),
  },
});

export const clips: Clips = {
  [GARDEN_CHEST + BOX_1]: chest('#c08a52', '#ffe0a0'),
  [GARDEN_CHEST + BOX_2]: chest('#4fb08a', '#a8ffd8'),
  [GARDEN_CHEST + BOX_3]: chest('#f0b93a', '#ffd84a'),
};
