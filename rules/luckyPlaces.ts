/** Places on the lucky star's board of points: a good place is only paid to those who have the points for it. */
import type { ReadRow } from './growth/heroGrowth.ts';
import { parameter } from './parameters.ts';

/** Rows of the parameters: the points to be listed at all, and the last place and points of each group of places. */
const [LEAST_POINTS, POINTS_OF_PLACES] = [3001, 1907] as const;

export const listedFrom = (read: ReadRow): number => parameter(read, LEAST_POINTS)[0];

const needs = (read: ReadRow) => parameter(read, POINTS_OF_PLACES);

/** For the reward of a place. */
export const neededPoints = (read: ReadRow, place: number): number =>
  needs(read).find(([last]) => place <= last)?.[1] ?? 0;

/** Who has too few points for a place gets the reward of the next one that they are enough for. */
export function paidPlace(read: ReadRow, place: number, points: number): number {
  const groups = needs(read);
  const enough = groups.findIndex(([, needed]) => needed <= points);
  const [before = 0] = groups[enough - 1] ?? [];
  return Math.max(place, before + 1);
}
