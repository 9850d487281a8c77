/** Whom players meet where all servers mingle. */
import { recentPower } from '../../hero/HeroRoster.ts';
import { shuffled } from '../Draws.ts';
import type { Role } from '../Role.ts';
import type { World } from '../World.ts';
import { playing } from './Audience.ts';

/** Of those who play, so many are thought of each time. */
const SOME = 20;
/** Levels between which residents are about as strong. */
const STEP = 5;

/** To count the power of all residents takes long, so one stands for all who have come as far. */
function strengthOfLevels(): (resident: Role) => number {
  const known = new Map<number, number>();
  return resident => {
    const step = Math.floor(resident.state.player.level / STEP);
    const power = known.get(step) ?? recentPower(resident);
    known.set(step, power);
    return power;
  };
}

/** By turns somebody who is about as strong as one of those who play right now, and anybody. */
export function forPlayers(world: World, people: readonly Role[]): Role[] {
  const anybody = shuffled(people);
  const wanted = shuffled(playing(world)).slice(0, SOME).map(recentPower);
  if (wanted.length === 0) return anybody;
  const strengthOf = strengthOfLevels();
  const distances = new Map(
    people.map(role => [
      role,
      Math.min(...wanted.map(power => Math.abs(Math.log(strengthOf(role) / power)))),
    ]),
  );
  const matches = [...anybody].sort((a, b) => (distances.get(a) ?? 0) - (distances.get(b) ?? 0));
  return [...new Set(matches.flatMap((match, i) => [match, anybody[i] ?? match]))];
}
