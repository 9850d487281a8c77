/** Texts by key. Some windows of the login road ask for texts by number. */
import type { TextKey } from '#data/const/textKeys';

export type TextData = Partial<Record<TextKey | number, string>>;
