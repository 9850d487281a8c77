/** The address of a file that may have changed since it was last read: the time keeps older ones out of caches. */
export const uncached = (address: string): string => `${address}?t=${Date.now()}`;
