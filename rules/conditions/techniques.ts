/** How many copies of a technique's book can be studied. */
import type { Reason } from './Reason.ts';

const HALL_IS_LOW = 4195;

const COPIES_A_LEVEL = 2;
/** Of each book, in a hall of that level. */
export const mostCopies = (hallLevel: number): number => COPIES_A_LEVEL * hallLevel;

export const whyNotStudy = (studied: number, hallLevel: number): Reason | undefined =>
  studied < mostCopies(hallLevel) ? undefined : [HALL_IS_LOW, String(COPIES_A_LEVEL)];
