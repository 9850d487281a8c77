/** The light in the gate to the universe. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clips, frames } from '../Clip.ts';
import { apart } from '../draw/paint.ts';
import { glow, ring } from './light/light.ts';

/**
 * Draws a looping pull of light towards the middle: three rings shrink and nine sparks spiral
 * inwards over a steady glow.
 */
const SPARKS = 9;

export const clips: Clips = {
  [ArtConst.HEAVEN_GATE_CLIP]: {
    room: [-80, -80, 80, 80],
    frameRate: 14,
    soft: true,
    sequences: {
      [ArtConst.ACTION.PLAY]: frames(24, (brush, share) => {
        glow(brush, 46, '#bfe8ff', 0.7);
        for (const late of [0, 1 / 3, 2 / 3]) {
          // Ages wrap from 1 to 0, where the sine makes the strength 0, so the leap back outwards
          // is unseen. At share 0.5 the last ring has age 0.17, radius 62 and half strength.
          const age = (share + late) % 1;
          ring(brush, 70 * (1 - age) + 4, 3, '#8fd8ff', Math.sin(age * Math.PI));
        }
        for (let spark = 0; spark < SPARKS; spark++) {
          const age = (share + spark / SPARKS) % 1;
          apart(brush, () => {
            brush.rotate((spark / SPARKS + share / SPARKS) * Math.PI * 2 + age * 2);
            brush.translate(72 * (1 - age), 0);
            glow(brush, 7, '#fff4c8', Math.sin(age * Math.PI));
          });
        }
      }),
    },
  },
};
