/** Clips that all windows share: the guide's ripples, the answer to a tap, a burst of joy, waiting, a reward that is ready. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clips, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { apart, circle, outward, rounded, shape } from '../draw/paint.ts';
import { flare, glow, petal, ring, spread, star, swarm } from './light/light.ts';

const { ACTION, EFFECT_CLIP, GUIDE_CLIP, LOADING_CLIP, READY_CLIP, TAP_CLIP } = ArtConst;

/**
 * Each drawing gets nothing but the brush and its share of the run, so no picture depends on the
 * one before it. The guide, waiting and ready clips use remainders and whole turns, so that the
 * last picture leads back to the first. The tap and the burst thin out by 1 - share instead.
 */
export const clips: Clips = {
  [GUIDE_CLIP]: {
    room: [-90, -90, 90, 90],
    frameRate: 18,
    sequences: {
      [ACTION.PLAY]: frames(18, (brush, share) => {
        glow(brush, 34, '#ffc83a', 0.75);
        for (const late of [0, 0.5]) {
          // The remainder keeps both rings between 0 and 1, half a run apart. At share 0.25 the
          // ages are 0.25 and 0.75, which gives radii of 39 and 65. A ring jumps back to 26 just
          // when 1 - age has brought it close to nothing, so the jump does not show.
          const age = (share + late) % 1;
          ring(brush, 26 + 52 * age, 4 - 2 * age, '#ffb42a', 1 - age);
        }
      }),
    },
  },
  [TAP_CLIP]: {
    room: [-64, -64, 64, 64],
    frameRate: 30,
    soft: true,
    package: 'start',
    sequences: {
      [ACTION.PLAY]: frames(10, (brush, share) => {
        ring(brush, 10 + 38 * spread(share), 3, '#8fe0c0', 0.9 * (1 - share));
        glow(brush, 26, '#bff5dc', 0.6 * (1 - share));
        swarm(brush, share, {
          seed: 5,
          count: 8,
          reach: 54,
          size: 6,
          colours: ['#ffe7a0', '#9be8c8', '#f7b8cc'],
          draw: petal,
        });
      }),
    },
  },
  [EFFECT_CLIP]: {
    room: [-170, -170, 170, 170],
    frameRate: 24,
    soft: true,
    package: 'start',
    sequences: {
      [ACTION.PLAY]: frames(16, (brush, share) => {
        glow(brush, 120, '#ffc23a', flare(share, 0.2) * 0.9);
        star(brush, 150 * spread(share), 12, share * 0.5, flare(share, 0.25) * 0.9, '#fff3c0');
        ring(brush, 150 * spread(share), 7 * (1 - share) + 1, '#ffb42a', 1 - share);
        // Reach and size add up to 169, just under the 170 of the room; a larger swarm needs a
        // larger room.
        swarm(brush, share, {
          seed: 11,
          count: 26,
          reach: 160,
          size: 9,
          colours: ['#ffe27a', '#ffb04a', '#ffffff'],
        });
      }),
    },
  },
  [LOADING_CLIP]: {
    room: [-70, -70, 70, 70],
    frameRate: 12,
    soft: true,
    package: 'start',
    sequences: {
      // The lights move on by half a place with each picture.
      [ACTION.PLAY]: frames(16, (brush, share) => {
        // The dark ground ends in a colour with no opacity at 66, so the disc has no hard rim on
        // whatever lies behind it.
        shape(
          brush,
          circle(0, 0, 66),
          outward(brush, 0, 0, 66, '#0b1716cc', [0.8, '#0b1716aa'], '#0b171600'),
        );
        apart(brush, () => {
          brush.rotate(share * Math.PI * 2);
          shape(brush, circle(0, 0, 44), '#f4e8c8', '#d9a441', 4);
          // The large arc runs down the right side, and the two small ones come back up through
          // the centre, first bulging left, then right. So the dark half has its head below and
          // the light half above, and the two dots that follow sit in those heads in the opposite
          // colour.
          shape(brush, 'M0 -42 A42 42 0 0 1 0 42 A21 21 0 0 1 0 0 A21 21 0 0 0 0 -42 Z', '#16302f');
          shape(brush, circle(0, -21, 6.5), '#16302f');
          shape(brush, circle(0, 21, 6.5), '#f4e8c8');
        });
        for (let index = 0; index < 8; index++) {
          const turn = ((index + share * 8) / 8) * Math.PI * 2;
          // Brightness belongs to the index, not to the place: light 0 has 1, light 4 has 0.575,
          // light 7 about 0.26. As the ring makes one whole turn in a run, the pattern closes.
          const lit = 1 - (index / 8) * 0.85;
          apart(brush, () => {
            brush.translate(Math.cos(turn) * 58, Math.sin(turn) * 58);
            brush.globalAlpha = lit;
            shape(brush, circle(0, 0, 4), '#f4d58a');
          });
        }
      }),
    },
  },
  [READY_CLIP]: {
    room: [-76, -76, 76, 76],
    frameRate: 14,
    sequences: {
      [ACTION.PLAY]: frames(14, (brush, share) => {
        // The frame of an item cell shines, and two lights run around it without leaving it.
        const side = 53;
        // Swings between 0.1 and 0.8, so the frame never goes out fully, and a whole sine wave
        // fits the run.
        const breath = 0.45 + 0.35 * Math.sin(share * Math.PI * 2);
        const frame = rounded(-side, -side, 2 * side, 2 * side, 10);
        shape(brush, frame, null, fade('#ffd452', breath), 5);
        shape(brush, frame, null, fade('#fff6cf', breath), 2);
        for (let bead = 0; bead < 40; bead++) {
          // Later beads are further ahead as well as larger and brighter, so each light has its
          // head in front and its tail behind.
          const way = (share + bead * 0.004) % 0.5;
          for (const half of [0, 0.5]) {
            // Counts in sides of the square, from 0 up to but not including 4: the whole part
            // picks the side, the rest the way along it. At share 0.3, bead 0 gives 1.2, which is
            // the right side, 31.8 above its middle; the other half gives 3.2, the point straight
            // opposite.
            const along = (way + half) * 4;
            const edge = Math.floor(along);
            const run = (along - edge) * 2 * side - side;
            // Top, right, bottom, left. The signs let each side begin where the last one ended, so
            // the lights turn the corners without a jump.
            const [x, y] = [
              [run, -side],
              [side, run],
              [-run, side],
              [-side, -run],
            ][edge] as [number, number];
            apart(brush, () => {
              brush.translate(x, y);
              glow(brush, 2 + bead * 0.12, '#ffc23a', 0.1 + bead * 0.015);
            });
          }
        }
        swarm(brush, share, { seed: 3, count: 6, reach: 50, size: 5, colours: ['#ffe9a0'], fall: -14 });
      }),
    },
  },
};
