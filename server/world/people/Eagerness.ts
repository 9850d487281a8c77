/** How much a resident does in an event that others would like to win, too. */
import type { Role } from '../Role.ts';

/** Steps of these parts of a circle spread any number of points evenly over it. */
const [PERSON, EVENT] = [0.618_034, 0.754_878];

/**
 * From 0 to 1, and always the same in the same event: most do little, few very much, and in each event it is others.
 * `event` is any number of its own.
 */
export const eagerness = ({ state: { id } }: Role, event: number): number =>
  ((PERSON * id + EVENT * event) % 1) ** 2;
