/** Behind the mini games: the sky over the two houses of the tower game, with islands that float in it. */
import { fade } from '../draw/colour.ts';
import {
  birds,
  cloudSea,
  curledCloud,
  mist,
  moon,
  mountains,
  pagoda,
  scene,
  sky,
  vignette,
} from '../draw/landscape.ts';
import { circle, shape } from '../draw/paint.ts';
import type { Pictures } from '../Picture.ts';
import { island } from './scenery/landmarks.ts';

/**
 * Paints one tall scene from back to front: stars and moon, then mountains and a pagoda, then
 * islands, clouds and birds, and last the sea of clouds, which starts at 860 and so covers the
 * foot of the mountains at 940.
 */
const towerSky = scene(brush => {
  sky(brush, 750, 1700, '#14233f', '#24476a', '#5f86a0', '#f0c890', '#e8a878', '#5a5f6a');
  // Multiplying and taking the remainder scatters the stars without random numbers, so they stay
  // in place. Star 6 lands at 288, 62. Heights stay below 520, and radii take turns at 0.8, 1.3
  // and 1.8.
  for (let star = 0; star < 70; star++)
    shape(brush, circle((star * 173) % 750, (star * 97) % 520, 0.8 + (star % 3) * 0.5), '#fff6d8aa');
  moon(brush, 392, 420, 74, '#ffe8b0');
  mountains(brush, {
    seed: 31,
    foot: 940,
    height: 330,
    spread: 190,
    ink: '#7d8ea4',
    mist: '#f4d4a4',
    valley: 0.5,
  });
  mist(brush, 860, '#ffe8c0', 0.7, 32);
  pagoda(brush, 390, 800, 1.5, '#4a5a70', '#ffd890', 5);
  island(brush, 150, 470, 1.25, '#51687c', '#f0f8ff');
  island(brush, 640, 620, 0.95, '#5d7084', '#f0f8ff');
  island(brush, 560, 300, 0.5, '#6a8296', '#e8f0f8');
  curledCloud(brush, 250, 640, 150, '#f8e8d0cc', '#fff6dc');
  curledCloud(brush, 560, 470, 110, '#e8e0d8aa', '#fff6dc');
  curledCloud(brush, 60, 330, 90, '#b8c8d488', '#e8f0f4');
  birds(brush, 300, 330, 0.8, fade('#f8f4e6', 0.85));
  cloudSea(brush, 860, 1700, ['#f4dcbc', '#5f7488'], '#fff4d8', 33);
  vignette(brush, 750, 1700, '#0a1520', 0.45, 0.5);
});

export const pictures: Pictures = { bg_mini_tower_png: towerSky };
