/** The mine: stations on the spirit veins of a mountain, from small caves to its crystal peak. */
import { fade } from '../draw/colour.ts';
import {
  beams,
  HEIGHT,
  mist,
  moon,
  mountains,
  pavilion,
  platform,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, glowing, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Brush, Picture, Pictures } from '../Picture.ts';
import { cave, crystal } from '../pictures/base/buildings.ts';

/**
 * Draws four stations on small platforms and the mountain behind them. The stations share this
 * point, half of their width of 190 and the height of the floor, and station lays the platform
 * before it calls the drawing that stands on it. Unlike the platform, the caves have their origin
 * at their foot, so they are moved and scaled inside apart, while crystals are placed directly.
 */
const [MIDDLE, FLOOR] = [95, 92];

const shrine = (brush: Brush) => {
  pavilion(brush, MIDDLE, FLOOR + 4, 0.62, '#3a4a5a', '#ffd88a');
  crystal(brush, 38, FLOOR + 8, 0.8, '#f0d070');
  crystal(brush, 150, FLOOR + 8, 0.9, '#f0d070');
};

const small = (brush: Brush) =>
  apart(brush, () => {
    brush.translate(MIDDLE, FLOOR + 8);
    brush.scale(0.68, 0.68);
    cave(brush, '#8a7a64', '#4ad0e0');
  });

const rich = (brush: Brush) => {
  apart(brush, () => {
    brush.translate(MIDDLE, FLOOR + 8);
    brush.scale(0.78, 0.78);
    cave(brush, '#6a6a8a', '#c88af0');
  });
  crystal(brush, 34, FLOOR + 10, 1.3, '#c88af0');
  crystal(brush, 158, FLOOR + 10, 1.5, '#c88af0');
};

/**
 * From the smaller crystals at the sides to the largest in the middle, which is painted last and
 * so stands in front.
 */
const peak = (brush: Brush) => {
  for (const [x, size] of [
    [48, 1.5],
    [142, 1.6],
    [70, 2.1],
    [120, 2],
    [95, 2.7],
  ] as const)
    crystal(brush, x, FLOOR + 10, size, '#ff9a4a');
};

const station = (draw: (brush: Brush) => void, ground: string, side: string): Picture => ({
  width: 190,
  height: 160,
  draw(brush) {
    platform(brush, MIDDLE, FLOOR + 6, 84, ground, side);
    draw(brush);
  },
});

const mountain = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#141a34', '#2f3f6a', '#6a7fa8', '#c8b8b0', '#4a5a70', '#1c2436');
  moon(brush, 375, 330, 60, '#e8f0ff');
  beams(brush, 375, 420, 900, '#8ad8ff', { count: 12, strength: 0.2 });
  const range = { ink: '#4a5a80', mist: '#a8b8d0', rough: 1 };
  mountains(brush, { ...range, seed: 101, foot: 820, height: 420, spread: 120 });
  mist(brush, 800, '#d8e8ff', 0.5, 102);
  mountains(brush, {
    ...range,
    seed: 105,
    foot: 1180,
    height: 340,
    spread: 200,
    ink: '#2f3c5c',
    mist: '#6a80a8',
  });
  // The veins run down from the peak.
  const random = randomFrom(106);
  glowing(brush, '#5ae0ff', 16, () => {
    for (let vein = 0; vein < 7; vein++) {
      // The seven veins start 24 apart around 375, from 303 to 447.
      let [x, y] = [375 + (vein - 3) * 24, 470];
      let path = `M${x} ${y}`;
      while (y < 1350) {
        // Veins lean outwards by their distance from the middle one: vein 0 drifts 42 to the left
        // at each step, vein 3 not at all, and chance adds up to 35 either way.
        x += (vein - 3) * 14 + (random() - 0.5) * 70;
        // A step goes down by 70 to 130, so the loop ends after 7 to 13 steps. The last point may
        // lie below 1350, but not by more than 130.
        y += 70 + random() * 60;
        path += ` L${x} ${y}`;
      }
      shape(brush, path, null, fade('#b0f4ff', 0.55), 4);
    }
  });
  mist(brush, 1250, '#a8c8e8', 0.4, 108);
  for (let spark = 0; spark < 70; spark++)
    shape(
      brush,
      circle(random() * WIDTH, 400 + random() * 1100, 1.4 + random() * 2),
      fade('#c8f4ff', 0.3 + random() * 0.6),
    );
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#080c18', 0.6, 0.7));
});

export const pictures: Pictures = {
  mine_station_0_png: station(shrine, '#a8b09a', '#3f4a4a'),
  mine_station_1_png: station(small, '#8a8a78', '#3a3a3c'),
  mine_station_2_png: station(rich, '#8a80a0', '#33304a'),
  mine_station_3_png: station(peak, '#b08a70', '#4a3028'),
  bg_mine_png: mountain,
};
