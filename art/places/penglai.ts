/** The home base of women, on the isles of Penglai. */
import type { Pictures } from '../Picture.ts';
import { buildingsOf } from '../pictures/base/buildings.ts';
import { countryOf, drifting } from '../pictures/base/map.ts';

/**
 * The buildings and the map belong to the same base, number 2. An entry written after the spread
 * would replace one of the same name that `buildingsOf` returns.
 */
export const pictures: Pictures = {
  ...buildingsOf(2),
  bg_base_2_png: countryOf({
    sky: ['#26305c', '#6f7cb4', '#f0c8c4', '#c8b4d0', '#8a8ac0', '#5a649c'],
    moon: '#fff0d8',
    ranges: ['#a8a4cc', '#8a8cbc', '#6c74a8', '#525c92'],
    mist: '#f8e4e4',
    clouds: ['#f4e0ea', '#9a9ccc'],
    line: '#fff6ea',
    stones: '#c8c0d4',
    seed: 653,
  }),
  base_cloud_2_png: drifting('#fdeef4', '#fff6ea'),
};
