/** The lucky star as the server tells it on its first day, with whatever a test needs of it. */
import type { Reply } from '#game/model/Reply';
import { STAR } from '../../../data/tables/activity/events/luckyStar.ts';

type LuckyStar = Reply<'SC_PROTOCOLS_INFO'>;

export const luckyStarOf = (known: Partial<LuckyStar> = {}): LuckyStar => ({
  actId: STAR,
  endTime: 4_000_000_000,
  points: 0,
  bestNumber: 0,
  tickets: 0,
  currentDay: 1,
  ended: 0,
  tasks: [],
  ...known,
});
