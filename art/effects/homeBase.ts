/** What moves in the home base: smoke over the workshops, glints in the mines, lights of the gods. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { apart, circle, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import { flare, glow, star } from './light/light.ts';

/**
 * Holds three kinds of looping clip and gives them to buildings and gods by number; buildings 6
 * and 18 share one. Smoke and glints run many small lives through the same loop, each shifted by
 * its own phase, and fade at both ends so that the wrap is hidden. The halo merely breathes behind
 * its emblem.
 */
const { ACTION, BUILDING_CLIP, GODS_CLIP } = ArtConst;

/** It rises from the chimney. */
const smoke: Clip = {
  room: [20, -200, 110, -116],
  frameRate: 12,
  soft: true,
  sequences: {
    [ACTION.PLAY]: frames(24, (brush, share) => {
      for (let puff = 0; puff < 5; puff++) {
        // Five puffs follow one another a fifth of a loop apart. Each grows from 5 to 16 while it
        // climbs 56 points, and is densest at a quarter of its life.
        const age = (share + puff / 5) % 1;
        const radius = 5 + 11 * age;
        const [x, y] = [50 + 24 * age + 4 * Math.sin(age * 6), -128 - 56 * age];
        const grey = outward(
          brush,
          x,
          y,
          radius,
          fade('#f4efe4', 0.6 * flare(age, 0.25)),
          fade('#b8b0a4', 0),
        );
        shape(brush, circle(x, y, radius), grey);
      }
    }),
  },
};

const glints: Clip = {
  room: [-90, -110, 90, 16],
  frameRate: 12,
  sequences: {
    [ACTION.PLAY]: frames(30, (brush, share) => {
      // Seeded anew in every frame, so each glint draws the same phase and place again and only
      // its age moves on. Created once outside, it would scatter the glints at random from frame
      // to frame.
      const random = randomFrom(6);
      for (let glint = 0; glint < 9; glint++) {
        const age = (share + random()) % 1;
        const [x, y] = [(random() * 2 - 1) * 78, -random() * 90];
        apart(brush, () => {
          brush.translate(x, y);
          star(brush, 11 * flare(age, 0.5), 4, 0, flare(age, 0.5), '#e8ffff');
        });
      }
    }),
  },
};

const halo = (colour: string): Clip => ({
  room: [-50, -44, 50, 44],
  frameRate: 8,
  sequences: {
    [ACTION.PLAY]: frames(12, (brush, share) => {
      glow(brush, 40, colour, 0.55 + 0.2 * Math.sin(share * Math.PI * 2));
      star(brush, 36, 8, (share * Math.PI) / 4, 0.6, colour);
      emblem(brush, 'third-eye', '#ffe08a', 0, 0, 50);
    }),
  },
});

export const clips: Clips = {
  [`${BUILDING_CLIP}6`]: glints,
  [`${BUILDING_CLIP}14`]: smoke,
  [`${BUILDING_CLIP}18`]: glints,
  [`${GODS_CLIP}1`]: halo('#ffd75a'),
  [`${GODS_CLIP}2`]: halo('#ff9ac8'),
};
