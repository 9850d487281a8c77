/** Texts that stay on the device. A browser may forbid them or have no room: the game then goes on without. */
import { LogUtil } from './LogUtil.ts';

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
  } catch (error) {
    LogUtil.warn('deviceStorage', 'The browser keeps no data', error);
    return undefined;
  }
}
