/** Work in the home base: what the workshops make, a mine that grows, and the array that turns in the formation building. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { emblem } from '../draw/emblem.ts';
import { apart, circle, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import { flame, flare, glow, ring, shard, star, swarm } from './light/light.ts';

/**
 * Draws four workshop and mine scenes picture by picture. The callback gets how far the run has
 * gone as a share and works out places, sizes and strengths from that alone, so no state passes
 * from one picture to the next. Scatter comes from generators started with fixed seeds, which
 * repeats it from picture to picture. Where the end has to meet the start, the motion uses whole
 * sine periods, ages wrapped at 1, or a turn that ends on a like figure.
 */
const { PLAY } = ArtConst.ACTION;

/** The fire leaps up around the cauldron, and light gathers above it until it bursts. */
const brewing: Clip = {
  room: [-120, -120, 120, 96],
  frameRate: 18,
  sequences: {
    [PLAY]: frames(17, (brush, share) => {
      // Started anew for each picture, so a tongue keeps its own number through the run; a
      // generator kept outside would run on and make the flames jump.
      const random = randomFrom(11);
      for (let tongue = 0; tongue < 9; tongue++) {
        // Three full beats in a run, shifted per tongue. The factor swings between 0.4 and 1,
        // which makes flames of size 6 to 15.
        const flicker = 0.7 + 0.3 * Math.sin((share * 3 + random()) * Math.PI * 2);
        apart(brush, () => {
          brush.translate((tongue - 4) * 17, 74);
          brush.globalAlpha = Math.min(1, 4 * share, 4 * (1 - share));
          flame(brush, 15 * flicker, '#ff7a2a');
        });
      }
      apart(brush, () => {
        brush.translate(0, -52);
        const height = flare(share, 0.7);
        glow(brush, 22 + 40 * height, '#7affc0', height);
        star(brush, 56 * height, 10, share * 2, height, '#d8ffe8');
        if (share > 0.6) {
          // Stretches the last 0.4 of the run to a full 0 to 1: a share of 0.8 gives 0.5.
          const burst = (share - 0.6) / 0.4;
          swarm(brush, burst, { seed: 4, count: 16, reach: 62, size: 6, colours: ['#a8ffd8', '#ffe27a'] });
        }
      });
    }),
  },
};

const HIT = 0.4;

/** One blow of the hammer on the anvil. */
const forging: Clip = {
  room: [-110, -130, 130, 40],
  frameRate: 18,
  sequences: {
    [PLAY]: frames(10, (brush, share) => {
      // Falls from 1 to 0 ever faster, then lifts slowly at first: 0.2 gives 0.75, 0.4 gives 0,
      // 0.7 gives 0.25. It ends at 1, where it began.
      const raised = share < HIT ? 1 - (share / HIT) ** 2 : ((share - HIT) / (1 - HIT)) ** 2;
      if (share >= HIT) {
        const age = (share - HIT) / (1 - HIT);
        apart(brush, () => {
          brush.translate(-6, -38);
          glow(brush, 46, '#ffb040', 1 - age);
          swarm(brush, age, {
            seed: 8,
            count: 18,
            reach: 84,
            size: 5,
            fall: 24,
            colours: ['#ffd24a', '#ff8a3a'],
            draw: shard,
          });
        });
      }
      apart(brush, () => {
        brush.translate(64, -56);
        // From 0.1 when raised to -0.8 at the blow. It has to precede the mirroring, which would
        // reverse its sense.
        brush.rotate(raised * 0.9 - 0.8);
        // The hand holds it on the right.
        brush.scale(-1, 1);
        emblem(brush, 'flat-hammer', '#d8c8b0', 40, -36, 84);
      });
    }),
  },
};

/** Dust and splinters around a mine that is being dug out. */
const digging: Clip = {
  room: [-86, -70, 86, 22],
  frameRate: 12,
  sequences: {
    [PLAY]: frames(18, (brush, share) => {
      const random = randomFrom(21);
      for (let puff = 0; puff < 8; puff++) {
        // Wrapping lets a puff start again in mid-run: 0.5 plus an offset of 0.7 gives 0.2.
        const age = (share + random()) % 1;
        const [x, y] = [(random() * 2 - 1) * 58, -4 - 26 * age];
        const radius = 7 + 11 * age;
        const dust = fade('#e8d4ac', 0.75 * flare(age, 0.2));
        shape(brush, circle(x, y, radius), outward(brush, x, y, radius, dust, fade('#c8a878', 0)));
      }
      for (const [x, late] of [
        [-34, 0],
        [30, 0.5],
      ] as const) {
        apart(brush, () => {
          brush.translate(x, -22);
          swarm(brush, (share + late) % 1, {
            seed: 3 + x,
            count: 9,
            reach: 34,
            size: 4,
            fall: 22,
            colours: ['#8ae8e0', '#ffe27a'],
            draw: shard,
          });
        });
      }
    }),
  },
};

const MARKS = 8;

/** It looks alike after an eighth of a turn, and begins anew there. */
const array: Clip = {
  room: [-72, -72, 72, 72],
  frameRate: 12,
  sequences: {
    [PLAY]: frames(30, (brush, share) => {
      glow(brush, 66, '#4fd0b0', 0.4 + 0.1 * Math.sin(share * Math.PI * 2));
      ring(brush, 64, 1.6, '#5ae0c0', 0.9);
      ring(brush, 40, 1.2, '#5ae0c0', 0.8);
      // One run moves a mark onto the place of the next, and the star by two of its 16 points.
      const turn = (share * Math.PI * 2) / MARKS;
      star(brush, 36, MARKS * 2, turn, 0.8, '#ffe9a8');
      apart(brush, () => {
        brush.rotate(turn);
        for (let mark = 0; mark < MARKS; mark++) {
          // The turns add up, so this stands outside any inner saving of the brush.
          brush.rotate((Math.PI * 2) / MARKS);
          for (const far of [47, 52, 57]) shape(brush, `M-8 ${-far} H8`, null, '#ffe9a8', 2.4);
        }
      });
    }),
  },
};

export const clips: Clips = {
  clip_making_1: brewing,
  clip_making_2: forging,
  clip_digging: digging,
  clip_array: array,
};
