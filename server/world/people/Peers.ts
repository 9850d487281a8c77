/** Whom players meet where all servers mingle. */
import { powerOf, recentPower } from '../../hero/HeroRoster.ts';
import { shuffled } from '../Draws.ts';
import type { Role } from '../Role.ts';
import type { World } from '../World.ts';
import { playing } from './Audience.ts';

/** Of those who play, so many are thought of each time. */
const SOME = 20;

/** By turns somebody who is about as strong as one of those who play right now, and anybody. */
export function forPlayers(world: World, people: readonly Role[]): Role[] {
  const anybody = shuffled(people);
  const wanted = shuffled(playing(world)).slice(0, SOME).map(recentPower);
  if (wanted.length === 0) return anybody;
  const distances = new Map(
    people.map(role => [role, Math.min(...wanted.map(power => Math.abs(Math.log(powerOf(role) / power))))]),
  );
  const matches = [...anybody].sort((a, b) => (distances.get(a) ?? 0) - (distances.get(b) ?? 0));
  return [...new Set(matches.flatMap((match, i) => [match, anybody[i] ?? match]))];
}
