/** Sorts by several numbers: the first that differs decides, and a minus before it puts the larger first. */
export type Keys<Entry> = readonly ((entry: Entry) => number)[];

export const byKeys =
  <Entry>(...keys: Keys<Entry>) =>
  (a: Entry, b: Entry): number => {
    for (const key of keys) {
      const difference = key(a) - key(b);
      if (difference !== 0) return difference;
    }
    return 0;
  };
