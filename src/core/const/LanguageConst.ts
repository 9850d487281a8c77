/** The languages of the client and the keys of its texts. */
import { TEXT_KEY } from '#data/const/textKeys';

export const LanguageConst = {
  LANGUAGE: { ZH_CN: 'zh_CN' },
  TEXT_KEY,
} as const;

export type { TextKey } from '#data/const/textKeys';
