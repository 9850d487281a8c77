/** What drifts through the air of a battlefield. The game shows it four times as large, so it is drawn small and soft. */
import { ArtConst } from '#data/const/ArtConst';
import { type Clip, type Clips, frames } from '../Clip.ts';
import { fade } from '../draw/colour.ts';
import { apart } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush } from '../Picture.ts';
import { flare, glow, petal } from './light/light.ts';

const WIDTH = 188;
const HEIGHT = 240;

interface Weather {
  count: number;
  /** How far a thing drifts in one loop. */
  drift: readonly [x: number, y: number];
  draw(brush: Brush, size: number, age: number): void;
}

const fireflies: Weather = {
  count: 12,
  drift: [8, -26],
  draw: (brush, size) => glow(brush, 1.6 + size * 1.8, '#e4f07a', 0.9),
};
const embers: Weather = {
  count: 16,
  drift: [16, -60],
  draw: (brush, size) => glow(brush, 1.2 + size * 1.6, '#ff8a3a', 1),
};
const snow: Weather = {
  count: 22,
  drift: [-14, 64],
  draw: (brush, size) => glow(brush, 1 + size * 1.5, '#ffffff', 0.9),
};
const petals: Weather = {
  count: 11,
  drift: [-46, 58],
  draw(brush, size, age) {
    brush.rotate(age * 5);
    petal(brush, 1.6 + size * 1.8, fade('#f4a8c8', 0.9));
  },
};

/** Each thing has its own beat, so that the loop has no seam. */
const clip = ({ count, drift: [driftX, driftY], draw }: Weather): Clip => ({
  room: [0, 0, WIDTH, HEIGHT],
  frameRate: 12,
  sequences: {
    [ArtConst.ACTION.PLAY]: frames(40, (brush, share) => {
      const random = randomFrom(count);
      for (let index = 0; index < count; index++) {
        const age = (share + random()) % 1;
        const [x, y, size] = [random() * WIDTH, random() * HEIGHT, random()];
        apart(brush, () => {
          brush.translate(x + driftX * age + Math.sin(age * 7 + index) * 3, y + driftY * age);
          brush.globalAlpha = flare(age, 0.4);
          draw(brush, size, age);
        });
      }
    }),
  },
});

/** By the kind of the player's figure and the variant of the place. */
export const clips: Clips = {
  clip_weather_1_1: clip(fireflies),
  clip_weather_1_2: clip(embers),
  clip_weather_2_1: clip(snow),
  clip_weather_2_2: clip(petals),
};
