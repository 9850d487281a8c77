/** What streams upwards around the cores of the invasion. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clips, frames } from '../Clip.ts';
import { apart } from '../draw/paint.ts';
import { flare, glow, ring, star } from './light/light.ts';

/**
 * Loops two flat rings and fourteen motes that climb past the middle, with a faint star held still
 * near the top. Rings narrow from 84 to 38 as they rise, and all of them fade at both ends of
 * their climb.
 */
const HALF = 110;

export const clips: Clips = {
  [ArtConst.CORE_CLIP]: {
    room: [-HALF, -HALF, HALF, HALF],
    frameRate: 12,
    soft: true,
    sequences: {
      [ArtConst.ACTION.PLAY]: frames(30, (brush, share) => {
        for (const late of [0, 0.5]) {
          const age = (share + late) % 1;
          apart(brush, () => {
            brush.translate(0, 80 - 130 * age);
            brush.scale(1, 0.34);
            ring(brush, 84 - 46 * age, 3, '#bfe8ff', Math.sin(age * Math.PI));
          });
        }
        for (let mote = 0; mote < 14; mote++) {
          const age = (share + mote / 14) % 1;
          apart(brush, () => {
            // A step of 2.4 radians from mote to mote scatters them sideways, and up to 3 more let
            // each drift as it rises from y 84 to -86.
            brush.translate(76 * Math.cos(mote * 2.4 + age * 3), 84 - 170 * age);
            glow(brush, 5 + (mote % 3) * 2, mote % 2 ? '#ffe6a8' : '#a8e4ff', 0.85 * flare(age, 0.4));
          });
        }
        apart(brush, () => {
          brush.translate(0, -76);
          star(brush, 20, 4, 0, 0.2, '#ffffff');
        });
      }),
    },
  },
};
