/**
 * Sorts the list itself. Unlike with the language's own sorting, equal items may change places, always in the same way:
 * the course of battles depends on it.
 */
export function exchangeSort<Item>(list: Item[], isAfter: (one: Item, next: Item) => boolean): void {
  for (let i = 0; i < list.length; i++) {
    for (let j = i + 1; j < list.length; j++) {
      const [one, next] = [list[i] as Item, list[j] as Item];
      if (isAfter(one, next)) [list[i], list[j]] = [next, one];
    }
  }
}
