/** Plainer pictures that take the place of some others in restricted versions of the game. */
import type { Pictures } from '../Picture.ts';
import { window } from './ui/frames.ts';

export const pictures: Pictures = {
  img_common_tc1_alt_png: window({ goldEdge: 2, brownEdge: 5, capSize: 0 }),
  img_common_tc2_alt_png: window({ goldEdge: 2, brownEdge: 3, capSize: 0 }),
};
