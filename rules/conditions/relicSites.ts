/** Relic sites: a player holds one at a time, and so many on a day. */
import type { Reason } from './Reason.ts';

const HOLDS_ONE = 4251;
const NONE_TODAY = 87;

export function whyNoSite(holdsOne: boolean, left: number): Reason | undefined {
  if (holdsOne) return [HOLDS_ONE];
  return left > 0 ? undefined : [NONE_TODAY];
}
