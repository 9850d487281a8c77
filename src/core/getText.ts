/** The text under a key, with its places filled: `getText('SERVER_ID', 3)`, `getText('DONE_OF', { done: 1, all: 3 })`. */
import type { PlacesOf } from '#data/texts/PlacesOf';
import type { TextKey } from './const/LanguageConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import { ConfigUtil } from './utils/ConfigUtil.ts';

export const getText = <Key extends TextKey | number>(key: Key, ...places: PlacesOf<Key>): string =>
  GameGlobal.language.getText(key, ...places);

/** What an error code of the server means. */
export const codeText = (code: number): string => ConfigUtil.getField('LANGUAGE_FIG', code, 'language', '');
