/** The text under a key, with its places filled: `getText('SERVER_ID', 3)`. */
import type { TextKey } from './const/LanguageConst.ts';
import { GameGlobal } from './GameGlobal.ts';

export const getText = (key: TextKey | number, ...args: readonly unknown[]): string =>
  GameGlobal.language.getText(key, ...args);
