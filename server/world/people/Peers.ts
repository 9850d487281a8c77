/** Whom players meet where all servers mingle. */
import { powerOf } from '../../hero/HeroRoster.ts';
import { shuffled } from '../Draws.ts';
import { Memory } from '../Memory.ts';
import type { Role } from '../Role.ts';
import type { World } from '../World.ts';
import { playing } from './Audience.ts';

/** Milliseconds in which a player grows too little to meet others. */
const SHORT = 3_600_000;
const powers = new Memory<Role, { at: number; power: number }>();

/** Days that go by at once ask for the same player a thousand times, and so does whoever compares many. */
export function recentPower(role: Role): number {
  const { now } = role.world.clock;
  const known = powers.get(role);
  if (known && Math.abs(now - known.at) < SHORT) return known.power;
  const power = powerOf(role);
  powers.set(role, { at: now, power });
  return power;
}

/** By turns somebody who is about as strong as one of those who play right now, and anybody. */
export function forPlayers(world: World, people: readonly Role[]): Role[] {
  const anybody = shuffled(people);
  const wanted = playing(world).map(recentPower);
  if (wanted.length === 0) return anybody;
  const distances = new Map(
    people.map(role => [role, Math.min(...wanted.map(power => Math.abs(Math.log(powerOf(role) / power))))]),
  );
  const matches = [...anybody].sort((a, b) => (distances.get(a) ?? 0) - (distances.get(b) ?? 0));
  return [...new Set(matches.flatMap((match, i) => [match, anybody[i] ?? match]))];
}
