/**
 * Some hundred figures clothe all residents, so people of different servers may look the same. These pieces keep such
 * doubles apart wherever servers meet.
 */

import type { Role } from '../Role.ts';
import { FIGURE } from './ResidentLooks.ts';
import { clothesOn } from './Residents.ts';

let known: ReadonlySet<number> = new Set();
let clothes: ReadonlyMap<number, number> | undefined;

/** Those of a world's people whom boards of all servers know: residents, unless somebody stronger wears the same. */
export function renowned(people: readonly Role[]): Role[] {
  const [first] = people;
  if (!first) return [];
  const current = clothesOn(first.world.clock.daysOpen);
  if (current !== clothes) {
    const strongest = new Map<number, number>();
    // The strongest have chosen first.
    for (const [id, figure] of current) if (!strongest.has(figure)) strongest.set(figure, id);
    clothes = current;
    known = new Set(strongest.values());
  }
  return people.filter(({ isResident, state }) => isResident && known.has(state.id));
}

const figureOf = ({ state }: Role) => state.looks.worn[FIGURE];

/** The first of each look, without those who look like somebody `present`. */
export function unlike(people: readonly Role[], present: readonly Role[] = []): Role[] {
  const seen = new Set(present.map(figureOf));
  return people.filter(person => {
    const isNew = !seen.has(figureOf(person));
    seen.add(figureOf(person));
    return isNew;
  });
}
