/** The sparkle over what lies in the grass of the pet's garden. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clips, frames } from '../Clip.ts';
import { apart } from '../draw/paint.ts';
import { glow, star } from './light/light.ts';

/** Each lights up once in a round. */
const SPARKS = [
  [-26, -58, 11],
  [22, -74, 9],
  [30, -34, 12],
  [-32, -20, 8],
  [2, -88, 10],
] as const;

export const clips: Clips = {
  [ArtConst.PET_FIND_CLIP]: {
    room: [-52, -104, 52, 8],
    frameRate: 12,
    soft: true,
    sequences: {
      [ArtConst.ACTION.PLAY]: frames(18, (brush, share) => {
        // One full sine per round, so the glow swells from 40 to 45, sinks to 35 and is back at 40
        // where the next round begins.
        const swell = Math.sin(share * Math.PI * 2);
        apart(brush, () => {
          brush.translate(0, -48);
          glow(brush, 40 + 5 * swell, '#ffe48a', 0.45 + 0.1 * swell);
        });
        for (const [i, [x, y, size]] of SPARKS.entries()) {
          // Each spark runs a fifth of a round ahead of the one before it. At share 0 the second
          // has age 0.2 and strength 0.95, while the first is still dark.
          const age = (share + i / SPARKS.length) % 1;
          // The negative half of the sine is cut to 0, so a spark is dark for half of its round.
          const strength = Math.max(0, Math.sin(age * Math.PI * 2));
          if (strength === 0) continue;
          apart(brush, () => {
            brush.translate(x, y);
            star(brush, size * strength, 4, 0, strength, '#fffbe0');
          });
        }
      }),
    },
  },
};
