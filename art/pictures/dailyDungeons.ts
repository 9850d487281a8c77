/** The places of the daily dungeons. */
import { banner, type Place } from '../draw/banner.ts';
import type { Pictures } from '../Picture.ts';

/**
 * Turns each entry into one banner. Its place counts, since the first becomes daily_1_png and the
 * same number goes to banner; a place put in between renames all those after it.
 */
const places: readonly Place[] = [
  { colours: ['#3a4f7a', '#c8d8e8', '#2f4060'], sign: 'stone-tablet', sparks: '#dff0ff' },
  { colours: ['#7a4f22', '#ffdf94', '#5a3a1c'], sign: 'open-treasure-chest', sparks: '#ffe9a0' },
  { colours: ['#2f6a4f', '#d8ecb0', '#1f4a3a'], sign: 'forest', sparks: '#e4ffc0' },
  { colours: ['#7a2f22', '#ffb070', '#4a1f1c'], sign: 'volcano', sparks: '#ffc880' },
  { colours: ['#4f3a7a', '#d8b8f0', '#33264f'], sign: 'crystal-growth', sparks: '#f0d8ff' },
];

export const pictures: Pictures = Object.fromEntries(
  places.map((place, i) => [`daily_${i + 1}_png`, banner(place, i + 1)]),
);
