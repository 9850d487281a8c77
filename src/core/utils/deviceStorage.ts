/** Texts that stay on the device. A browser may forbid them or have no room: all goes on without, and forgets. */
export const deviceStorage = {
  /** The empty text stands for nothing stored. */
  get(key: string): string {
    return attempt(() => localStorage.getItem(key)) ?? '';
  },

  set(key: string, text: string): void {
    attempt(() => localStorage.setItem(key, text));
  },
};

/** Even the name `localStorage` may throw. */
function attempt<Result>(access: () => Result): Result | undefined {
  try {
    return access();
  } catch {
    return undefined;
  }
}
