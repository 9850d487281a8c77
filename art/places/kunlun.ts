/** The home base of men, in the mountains of Kunlun. */
import type { Pictures } from '../Picture.ts';
import { buildingsOf } from '../pictures/base/buildings.ts';
import { countryOf, drifting } from '../pictures/base/map.ts';

/**
 * Joins the buildings that buildingsOf gives for 1 with a background and a drifting cloud in this
 * country's own colours; an entry further down wins if a name occurs twice.
 */
export const pictures: Pictures = {
  ...buildingsOf(1),
  bg_base_1_png: countryOf({
    sky: ['#1c3f4a', '#4f8f8c', '#b8cfae', '#8fb8a4', '#5f9488', '#3f7468'],
    moon: '#ffe8b0',
    ranges: ['#7fa99a', '#5f9486', '#47806f', '#356b5c'],
    mist: '#e6ecc8',
    clouds: ['#d8e6d2', '#7fb0a4'],
    line: '#fff4d0',
    stones: '#b8c4a4',
    seed: 611,
  }),
  base_cloud_1_png: drifting('#f0f6e6', '#fff4d0'),
};
