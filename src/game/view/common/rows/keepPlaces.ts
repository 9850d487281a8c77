/**
 * Rows keep their places while the player looks at them: what has just been bought or taken doesn't sink away, and no other
 * offer slips under the finger. Whoever opens the list again finds them in order.
 */
import type { List } from '#engine';

/** By list: the rows in the order in which the player has found them. */
const places = new WeakMap<List, readonly number[]>();
const watched = new WeakSet<List>();

export const forgetPlaces = (list: List): boolean => places.delete(list);

export function showInPlace<Row>(list: List, rows: readonly Row[], idOf: (row: Row) => number): void {
  if (!watched.has(list)) {
    watched.add(list);
    list.on('removed', () => forgetPlaces(list));
  }
  const found = places.get(list) ?? [];
  const placeOf = (row: Row) => {
    const place = found.indexOf(idOf(row));
    return place < 0 ? found.length : place;
  };
  const shown = [...rows].sort((a, b) => placeOf(a) - placeOf(b));
  places.set(list, shown.map(idOf));
  list.items = shown;
}
