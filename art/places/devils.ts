/** The land that the devils come to: a torn sky over black towers. */
import {
  beams,
  HEIGHT,
  mist,
  moon,
  mountains,
  pagoda,
  scene,
  sky,
  vignette,
  WIDTH,
} from '../draw/landscape.ts';
import { apart, circle, glowing, outward, shape } from '../draw/paint.ts';
import { randomFrom } from '../draw/random.ts';
import type { Pictures } from '../Picture.ts';

/**
 * Painted from the sky forwards, each layer over the last: the farther mountains, the towers, then
 * the nearer mountains.
 */
const tornLand = scene(brush => {
  sky(brush, WIDTH, HEIGHT, '#140c24', '#341a4a', '#6a2a5a', '#b04a58', '#4a2038', '#180e1c');
  // The rays start almost where the moon is painted next, so its disc covers their source.
  beams(brush, 375, 480, 900, '#ff9ac0', { count: 16, strength: 0.22 });
  moon(brush, 375, 470, 92, '#ff7a8a');
  // The sky is torn where they have come through.
  glowing(brush, '#ff5a9a', 16, () =>
    shape(brush, 'M250 330 L330 410 L300 450 L380 540 L360 590 L470 690', null, '#ffd0e8', 5),
  );
  // Shared by both ranges of mountains. Whatever follows the spread wins, so the nearer range
  // replaces this mist with its own darker one.
  const ranges = { mist: '#a04a60', rough: 1, valley: 0.4 };
  mountains(brush, { ...ranges, seed: 101, foot: 860, height: 300, spread: 150, ink: '#4a2440' });
  mist(brush, 830, '#ff9ab0', 0.4, 102);
  pagoda(brush, 120, 900, 1.3, '#1c1020', '#ff7a5a');
  pagoda(brush, 640, 880, 1.1, '#1c1020', '#ff7a5a');
  mountains(brush, {
    ...ranges,
    seed: 107,
    foot: 1080,
    height: 220,
    spread: 210,
    ink: '#241428',
    mist: '#5a2440',
  });
  // A faint glow over the nearer range, fading to nothing at 200 from its centre.
  shape(brush, circle(375, 1010, 200), outward(brush, 375, 1010, 200, '#ff6a8a55', '#ff6a8a00'));
  const random = randomFrom(41);
  // Each spark takes three random numbers, for its place across, its place down and a radius from
  // 1 to 3.2.
  for (let spark = 0; spark < 110; spark++)
    shape(brush, circle(random() * WIDTH, random() * HEIGHT, 1 + random() * 2.2), '#ffb0a0aa');
  apart(brush, () => vignette(brush, WIDTH, HEIGHT, '#08040c', 0.6, 0.75));
});

export const pictures: Pictures = { bg_devils_png: tornLand };
