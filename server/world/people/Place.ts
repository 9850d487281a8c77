/**
 * Where several players are at once. Lines break and games are opened anew, so whoever leaves the game keeps his place for a
 * minute. Nobody can touch him meanwhile, and his screen shows the place again as he comes back: `whereabouts.ts` sees to it,
 * here and in the client.
 */
import type { Role } from '../Role.ts';

export interface Place {
  /** Whether others see the role there. */
  has(role: Role): boolean;
  /** At each entry into the game: all that is to be seen there, or that he stands there no more. */
  tell(role: Role): void;
  /** He has not come back in time. */
  leave(role: Role): void;
  /** The others there see that he can't be met for a moment, or that he is back; where they don't ask for it themselves. */
  show?(role: Role): void;
}

/** Whoever isn't can neither be attacked nor robbed where others see him. */
export const isHere = ({ client, isResident }: Role): boolean => isResident || client !== null;
