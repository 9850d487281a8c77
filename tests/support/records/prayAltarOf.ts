/** The pray altar as the server tells it on its first day, with whatever a test needs of it. */
import type { PrayAltar } from '#game/model/activity/events/PrayAltarState';
import { ALTAR } from '../../../data/tables/activity/events/prayAltar.ts';

export const prayAltarOf = (known: Partial<PrayAltar> = {}): PrayAltar => ({
  actId: ALTAR,
  endTime: 2_000_000_000,
  points: 0,
  day: 1,
  firstChoice: 0,
  secondChoices: [0, 0],
  thirdChoices: [0, 0, 0, 0, 0],
  tasks: [],
  prayItems: 0,
  score: 0,
  currency: 0,
  robItems: 0,
  ...known,
});
