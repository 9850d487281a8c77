/** The paintings above wheels, which need much of the room themselves. */
import { ArtConst } from '#data/const/ArtConst';
import type { Pictures } from '../Picture.ts';
import { type Banner, DAWN, EVENING, FEAST, painted } from './activityBanners.ts';

/** At the top and at the bottom of what other activities have. */
const CUT = 30;

/**
 * The key is the theme, which goes into the picture's name and to the painter as well. The mood is
 * spread first in an entry, so the fields written after it win over those of the mood.
 */
const BANNERS: Record<string, Banner> = {
  wheel_recharge: {
    ...FEAST,
    stage: 'treasury',
    host: 54003,
    signs: ['crown-coin', 'star-swirl', 'cut-diamond'],
    colours: ['#f0b93a', '#f7e08a', '#58b8e8'],
  },
  wheel_ticket: {
    ...DAWN,
    stage: 'blossom',
    host: 55001,
    signs: ['ticket', 'star-swirl', 'present'],
    colours: ['#ecd5a0', '#f7e08a', '#d9503f'],
  },
  wheel_spending: {
    ...EVENING,
    stage: 'heights',
    host: 54014,
    signs: ['cut-diamond', 'star-swirl', 'open-treasure-chest'],
    colours: ['#58b8e8', '#f7e08a', '#d9952f'],
  },
  wheel_luck: {
    ...FEAST,
    stage: 'feast',
    host: 55016,
    signs: ['cartwheel', 'star-swirl', 'present'],
    colours: ['#f0b93a', '#f7e08a', '#58b8e8'],
  },
};

/**
 * The place in the table counts: the four themes get 700, 717, 734 and 751. A new wheel belongs at
 * the end, or those after it get other numbers. The cut is added last and so holds whatever the
 * banner says.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(BANNERS).map(([theme, banner], i) => [
    ArtConst.ACTIVITY_BANNER + theme + ArtConst.IMAGE,
    painted(theme, { ...banner, cut: CUT }, 700 + i * 17),
  ]),
);
