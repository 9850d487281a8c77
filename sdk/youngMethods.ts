/** Lists have these since 2023: phones that get no newer browser lack them, and the game's types promise them. */
export const METHODS = {
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  toSpliced(this: unknown[], ...change: [number, number, ...unknown[]]) {
    const copy = [...this];
    copy.splice(...change);
    return copy;
  },
};

export function teachLists(): void {
  for (const [name, value] of Object.entries(METHODS)) {
    // Not listed by loops over a list.
    if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value });
  }
}
