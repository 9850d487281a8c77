/** Places beside the heroes of the line-up, of which each kind of companion has one for every hero. */
import { NOT_NOW, Refusal } from '../world/Refusal.ts';

const PLACES = 6;

/** `place` counts from 1; 0 takes it away. Whoever stood there steps aside. */
export function standBy<Field extends string>(
  all: readonly (Record<'id', number> & Record<Field, number>)[],
  field: Field,
  id: number,
  place: number,
): void {
  const companions: readonly ({ id: number } & Record<string, number>)[] = all;
  const one = companions.find(companion => companion.id === id);
  if (!one || place > PLACES) throw new Refusal(NOT_NOW);
  if (place > 0) for (const other of companions) if (other[field] === place) other[field] = 0;
  one[field] = place;
}
