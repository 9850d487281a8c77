/** Whom a player sees where many are at once: players come first, then friends and the own guild, then whoever else is there. */
import { shuffled } from '../Draws.ts';
import type { Role } from '../Role.ts';

/** More would hide each other on a phone. */
const SHOWN = 20;

/** `seen` are those whom he has seen until now: they go only for somebody who matters more. */
export function inSight({ state }: Role, people: readonly Role[], seen: readonly number[] = []): Role[] {
  const { fame, friends, id: own, server } = state;
  const isClose = ({ state: other }: Role): boolean =>
    friends.friends.includes(other.id) ||
    (fame.guild !== '' && fame.guild === other.fame.guild && server === other.server);
  const orderOf = (other: Role): number =>
    4 * Number(other.isResident) + 2 * Number(!isClose(other)) + Number(!seen.includes(other.state.id));
  return shuffled(people.filter(({ state: { id } }) => id !== own))
    .map(other => ({ other, order: orderOf(other) }))
    .sort((a, b) => a.order - b.order)
    .slice(0, SHOWN)
    .map(({ other }) => other);
}
