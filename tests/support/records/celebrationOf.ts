/** The celebration as the server tells it on its first day, with whatever a test needs of it. */
import type { Celebration } from '#game/model/activity/events/CelebrationState';
import { CELEBRATION } from '../../../data/tables/activity/events/celebration.ts';

export const celebrationOf = (known: Partial<Celebration>): Celebration => ({
  actId: CELEBRATION,
  endTime: 2_000_000_000,
  day: 1,
  tasks: [],
  coins: 0,
  level: 1,
  claimedLevel: 1,
  hammers: 0,
  eggsLeft: 3,
  ...known,
});
