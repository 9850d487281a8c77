/** Where a relic's next book goes: one answer for the button and the server. */
import { SLOT_STATE } from '../gains/relicGains.ts';

const { OPEN, SEALED } = SLOT_STATE;

interface Places {
  readonly slotStates: readonly number[];
  readonly slotBookIds: readonly number[];
  /** The place that was drawn, from 1, and how many books have gone in so far. */
  readonly lockIndex: number;
  readonly lockValue: number;
}

/** The first book opens the first place; later ones open the others after so many. */
export const placesAfterBook = ({ lockValue, slotStates }: Places, openings: readonly number[]): number[] =>
  slotStates.map((state, i) =>
    state === SEALED && lockValue + 1 >= ([1, ...openings][i] ?? Number.POSITIVE_INFINITY) ? OPEN : state,
  );

/** The drawn place, where it takes that of another book, or else the first free one; below 0 while there is none. */
export function placeForBook(relic: Places, openings: readonly number[]): number {
  const drawn = relic.lockIndex - 1;
  if (drawn >= 0 && relic.slotStates[drawn] !== SEALED) return drawn;
  return placesAfterBook(relic, openings).findIndex((state, i) => state !== SEALED && !relic.slotBookIds[i]);
}
