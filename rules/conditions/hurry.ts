/** Who may pay for the rest of a journey or of a work at a site. */

/** As long as half of the time is still to come: afterwards the price would be for little. */
export const isPastHalf = (left: number, whole: number): boolean => left < whole / 2;
