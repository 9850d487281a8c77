/** What all wear down together should last until people come. */

/** Of the time, after which residents alone are done with it. */
const DONE_AFTER = 0.9;
/** Of their strength, for those who have more time than work left. */
const AT_LEISURE = 0.15;

/** How hard residents try, from 0 to 1. `left` is from 1 to 0, too. */
export const effortFor = (
  left: number,
  { start, end }: { start: number; end: number },
  now: number,
): number => (left < 1 - (now - start) / (DONE_AFTER * (end - start)) ? AT_LEISURE : 1);
