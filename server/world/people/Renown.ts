/**
 * Some hundred figures clothe all residents, so people of different servers may look the same. These pieces keep such
 * doubles apart wherever servers meet.
 */

import type { Role } from '../Role.ts';
import { FIGURE } from './ResidentLooks.ts';
import { clothesForLife } from './Residents.ts';

let known: ReadonlySet<number> | undefined;

/** Of all who will ever wear the same, the strongest. */
function findKnown(): ReadonlySet<number> {
  const strongest = new Map<number, number>();
  // The strongest have chosen first.
  for (const [id, figure] of clothesForLife()) if (!strongest.has(figure)) strongest.set(figure, id);
  return new Set(strongest.values());
}

/** Those of a world's people whom boards of all servers know: residents in clothes for life, unless somebody stronger wears the same. */
export function renowned(people: readonly Role[]): Role[] {
  known ??= findKnown();
  return people.filter(
    person =>
      person.isResident &&
      known?.has(person.state.id) &&
      figureOf(person) === clothesForLife().get(person.state.id),
  );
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
