/** How fights among residents end: nobody watches them, so they need no battle. The strong win more often. */
import { powerOf } from '../../hero/HeroRoster.ts';
import type { Role } from '../Role.ts';

/** What somebody makes of his strength this time; half of the time it is more than usual. */
export const luck = (): number => 0.6 + 0.8 * Math.random();

export const winsUnseen = (attacker: Role, defender: Role): boolean =>
  powerOf(attacker) * luck() > powerOf(defender);
