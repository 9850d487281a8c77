/** The country around the home base: islands stand before it, from the peaks above down into the sea of clouds. */
import { fade, lighten } from '../../draw/colour.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  mist,
  moon,
  mountains,
  pagoda,
  pine,
  sky,
  vignette,
} from '../../draw/landscape.ts';
import { apart, downward, shape } from '../../draw/paint.ts';
import type { Brush, Picture } from '../../Picture.ts';

/**
 * Paints the tall background of the home base from a set of colours and a seed, and a loose cloud
 * to go with it. The picture is built from far to near: sky, moon and clouds, then the ranges
 * downwards, the sea of clouds, the floating stones and last a dark rim over the whole.
 */
const WIDTH = 750;
/** The highest screens see all of it but a fifth. */
const HEIGHT = 2300;

export interface Country {
  sky: readonly string[];
  moon: string;
  /** Ranges from the farthest to the nearest. */
  ranges: readonly string[];
  mist: string;
  clouds: readonly [string, string];
  line: string;
  stones: string;
  seed: number;
}

/** Stones that float from island to island. */
function steps(brush: Brush, colour: string): void {
  // 33 stones, from y 600 to 2072. The slow sine makes the path swing 52 points around the middle,
  // from 323 to 427; the quick one varies the size between 0.55 and 1.05.
  for (let y = 600; y < 2080; y += 46) {
    const x = WIDTH / 2 + Math.sin(y / 118) * 52;
    const size = 0.8 + 0.25 * Math.sin(y * 1.7);
    apart(brush, () => {
      brush.translate(x, y);
      brush.scale(size, size);
      shape(
        brush,
        'M-24 0 L-15 12 L-4 17 L10 13 L24 0 Z',
        downward(brush, 0, 17, fade(colour, 0.9), '#3a4a4a'),
      );
      shape(
        brush,
        'M-24 0 Q-14 -8 0 -8 Q16 -8 24 0 Q14 7 0 7 Q-14 7 -24 0 Z',
        lighten(colour, 0.3),
        fade('#1d3a3a', 0.6),
        1.4,
      );
    });
  }
}

export const countryOf = ({
  clouds,
  line,
  moon: light,
  mist: haze,
  ranges,
  seed,
  sky: colours,
  stones,
}: Country): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  painting: true,
  draw(brush) {
    sky(brush, WIDTH, HEIGHT, ...colours);
    moon(brush, 560, 250, 78, light);
    curledCloud(brush, 150, 330, 150, fade(haze, 0.4), fade(line, 0.6));
    curledCloud(brush, 640, 470, 130, fade(haze, 0.4), fade(line, 0.6));
    birds(brush, 230, 230, 0.8, ranges[2] ?? line);
    for (const [i, ink] of ranges.entries()) {
      // Feet lie at 760, 1090, 1420 and so on, so a later range covers the lower part of the one
      // before.
      const foot = 760 + i * 330;
      const crest = mountains(brush, {
        seed: seed + i * 17,
        foot,
        height: 430 - i * 30,
        spread: 165 + i * 22,
        ink,
        mist: haze,
        valley: i % 2 ? 0.62 : 0.4,
      });
      // The side away from the valley: odd ranges dip at 0.62 of the width and build at 90, even
      // ones dip at 0.4 and build at 668. `crest` then tells how high the ridge is there.
      const x = i % 2 ? 90 : 668;
      if (i < 2) pagoda(brush, x, crest(x) + 8, 0.9, ranges[2] ?? ink, '#ffe0a0', 4);
      else pine(brush, x, crest(x) + 10, 0.7, '#16302f', ranges[1] ?? ink, seed + i);
      // Haze over the foot of this range, laid before the next is painted, sets the two apart.
      mist(brush, foot - 70, lighten(haze, 0.3), 0.75, seed + i);
    }
    cloudSea(brush, 1640, HEIGHT, clouds, line, seed + 5);
    steps(brush, stones);
    vignette(brush, WIDTH, HEIGHT, '#071a1a', 0.55, 0.45);
  },
});

/** It drifts over the islands. */
export const drifting = (body: string, line: string): Picture => ({
  width: 260,
  height: 110,
  draw: brush => curledCloud(brush, 126, 82, 118, fade(body, 0.75), fade(line, 0.8)),
});
