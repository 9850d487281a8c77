/** What shines in the sky of the universe: a wheel of stars, falling stars, rising motes, and a gate of light. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clip, type Clips, type Frame, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { across, apart, shape } from '../draw/paint.ts';
import { flare, glow, ring, star } from './light/light.ts';

const FRAME_RATE = 12;

/**
 * The room is a square around the centre. With 12 pictures a second, the 30 that each clip here
 * has last 2.5 seconds.
 */
const clip = (
  half: number,
  count: number,
  draw: (brush: Parameters<Frame>[0], share: number) => void,
): Clip => ({
  room: [-half, -half, half, half],
  frameRate: FRAME_RATE,
  soft: true,
  sequences: { [ArtConst.ACTION.PLAY]: frames(count, draw) },
});

const wheel = clip(90, 30, (brush, share) => {
  glow(brush, 60, '#9ab8ff', 0.4);
  apart(brush, () => {
    brush.rotate(-0.4);
    // Comes after the tilt, so the wheel is first pressed flat and then leaned over as a whole.
    // The other way round it would be skewed.
    brush.scale(1, 0.36);
    for (let arm = 0; arm < 3; arm++)
      for (let mote = 0; mote < 14; mote++) {
        const away = 14 + mote * 5;
        apart(brush, () => {
          // A run turns the wheel by only a third of a circle. That brings each of the three equal
          // arms to where the next one was, so the loop closes. The last term bends the arms.
          brush.rotate((arm * 2 * Math.PI) / 3 + (share * 2 * Math.PI) / 3 + mote * 0.2);
          brush.translate(away, 0);
          glow(brush, 10 - mote * 0.4, mote % 3 ? '#a8c4ff' : '#ffd0e8', 0.7 - mote * 0.04);
        });
      }
  });
});

const falling = clip(100, 30, (brush, share) => {
  for (const [late, height] of [
    [0, -30],
    [0.5, 24],
  ] as const) {
    // Age runs to 2.2, and past 1 nothing is drawn, so a star falls for about 45 hundredths of the
    // loop. The second starts at half the loop, when the first is already gone.
    const age = ((share + late) % 1) * 2.2;
    if (age > 1) continue;
    apart(brush, () => {
      brush.rotate(0.5);
      brush.translate(80 - 160 * age, height);
      const light = flare(age, 0.3);
      shape(brush, 'M0 0 L60 -2 L60 2 Z', across(brush, 0, 60, fade('#ffffff', light), fade('#9ac8ff', 0)));
      glow(brush, 9, '#cfe4ff', light);
    });
  }
});

const motes = clip(100, 30, (brush, share) => {
  for (let mote = 0; mote < 16; mote++) {
    const age = (share + mote / 16) % 1;
    apart(brush, () => {
      // The remainder scatters the motes across the width without chance: mote 3 gives 201 % 160 =
      // 41 and starts from -39.
      brush.translate(-80 + ((mote * 67) % 160) + 8 * Math.sin(age * 6 + mote), 90 - 180 * age);
      glow(brush, 5 + (mote % 3) * 2, mote % 2 ? '#ffe0a0' : '#a8e4ff', 0.8 * flare(age, 0.4));
    });
  }
});

const gate = clip(64, 30, (brush, share) => {
  glow(brush, 56, '#c88aff', 0.6);
  for (const late of [0, 1 / 3, 2 / 3]) {
    const age = (share + late) % 1;
    // The rings shrink from 56 to 4, towards the centre. The sine is 0 at both ends, so the leap
    // back outwards is not seen.
    ring(brush, 52 * (1 - age) + 4, 2.4, '#d8a8ff', Math.sin(age * Math.PI));
  }
  // Turns by an eighth of a circle in a run, one step for the 8 given before it.
  star(brush, 46, 8, (share * Math.PI) / 4, 0.35, '#f4dcff');
});

/**
 * The number in the name comes from the place in this list, starting at 1, so new lights belong at
 * the end; putting one in between would rename those after it.
 */
export const clips: Clips = Object.fromEntries(
  [wheel, falling, motes, gate].map((light, i) => [`${ArtConst.UNIVERSE_CLIP}${i + 1}`, light]),
);
