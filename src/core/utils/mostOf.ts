/** The first of those that are worth most; nothing while none is worth anything. */
export function mostOf<Entry>(
  entries: readonly Entry[],
  worthOf: (entry: Entry) => number,
): Entry | undefined {
  let [best, most]: [Entry | undefined, number] = [undefined, 0];
  for (const entry of entries) {
    const worth = worthOf(entry);
    if (worth > most) [best, most] = [entry, worth];
  }
  return best;
}
