/** Names that players give their roles: what they may be, and when two of them look the same. */
import { LoginConst } from '#core/const/LoginConst';
import { isForbidden } from '../account/words.ts';
import type { World } from './World.ts';

const { CREATE_RESULT } = LoginConst;

const LONGEST_NAME = 5;
/** Other signs could pass for markup, or for the marks that stand around names. */
const NAME = /^[\p{L}\p{M}\p{N} .·_-]*$/u;
/** Some letters and marks among them cannot be seen. */
const INVISIBLE = /\p{Default_Ignorable_Code_Point}/u;
/** Whoever bears one of them could speak for the game. */
const OFFICES = ['系统', '公告', '运营'];

/** As it is kept: one way to write each sign, and no space around. */
export function tidyName(typed: string): string {
  return typed.normalize('NFKC').trim();
}

/** What players see of it at a glance; spaces, points and the case of letters tell nobody apart. */
export function lookOfName(name: string): string {
  return tidyName(name)
    .toLowerCase()
    .replace(/[ .·_-]/g, '');
}

/** Whether it holds letters that nobody sees. */
export const hidesLetters = (typed: string): boolean => INVISIBLE.test(typed);

export const soundsOfficial = (name: string): boolean =>
  OFFICES.some(office => lookOfName(name).includes(office));

/** What a name is good for, on that server. */
export function nameResult(world: World, typed: string, server: number) {
  const name = tidyName(typed);
  if (name === '' || name.length > LONGEST_NAME) return CREATE_RESULT.ERR_LENLIMIT;
  if (lookOfName(name) === '' || !NAME.test(name) || hidesLetters(typed)) return CREATE_RESULT.ERR_WORDS2;
  if (isForbidden(name) || soundsOfficial(name)) return CREATE_RESULT.ERR_WORDS;
  return world.isNameTaken(name, server) ? CREATE_RESULT.ERR_EXSITNAME : CREATE_RESULT.SUCCESS;
}
