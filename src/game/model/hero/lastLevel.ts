/** Where rows end that begin with a level and have one for each that follows. */
const MOST = 1000;

/** The last level before the first that is missing. */
export function lastLevel(first: number, exists: (level: number) => unknown): number {
  for (let level = first; level < MOST; level++) if (!exists(level)) return level - 1;
  return MOST;
}
