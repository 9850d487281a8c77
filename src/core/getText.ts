/** The text under a key, with its places filled: `getText('SERVER_ID', 3)`. */
import type { TextKey } from './const/LanguageConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import { ConfigUtil } from './utils/ConfigUtil.ts';

export const getText = (key: TextKey | number, ...args: readonly unknown[]): string =>
  GameGlobal.language.getText(key, ...args);

/** What an error code of the server means. */
export const codeText = (code: number): string => ConfigUtil.getField('LANGUAGE_FIG', code, 'language', '');
