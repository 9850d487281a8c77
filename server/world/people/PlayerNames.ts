/** Names that players give their roles: what they may be, and when two of them look the same. */
import lookalike from 'unhomoglyph';
import { LoginConst } from '#data/const/LoginConst';
import { isLongerThan, LONGEST_ROLE_NAME } from '#data/const/nameLengths';
import { isForbidden } from '../../account/words.ts';
import type { World } from '../World.ts';

const { CREATE_RESULT } = LoginConst;

/** Other signs could pass for markup, or for the marks that stand around names. */
const NAME = /^[\p{L}\p{M}\p{N} .·_-]*$/u;
/** Letters of scripts that nobody writes any more are wide or missing on most phones. */
const SCRIPTS = [
  'Common',
  'Inherited',
  'Han',
  'Bopomofo',
  'Hiragana',
  'Katakana',
  'Hangul',
  'Latin',
  'Greek',
  'Cyrillic',
  'Armenian',
  'Georgian',
  'Hebrew',
  'Arabic',
  'Thaana',
  'Ethiopic',
  'Devanagari',
  'Bengali',
  'Gurmukhi',
  'Gujarati',
  'Oriya',
  'Tamil',
  'Telugu',
  'Kannada',
  'Malayalam',
  'Sinhala',
  'Thai',
  'Lao',
  'Tibetan',
  'Myanmar',
  'Khmer',
];
const IN_USE = new RegExp(`^[${SCRIPTS.map(script => `\\p{Script=${script}}`).join('')}]*$`, 'u');
/** Marks that go with letters of any script, as other marks do not: one on a letter is a way of writing, more are a pile. */
const ACCENTS = /\p{Script=Inherited}+/gu;
const PILE = /\p{Script=Inherited}{2}/u;
/** Some letters and marks among them cannot be seen. */
const INVISIBLE = /\p{Default_Ignorable_Code_Point}/u;
/** Whoever bears one of them could speak for the game. */
const OFFICES = ['系统', '公告', '运营'];

/** As it is kept: one way to write each sign, and no space around. */
export function tidyName(typed: string): string {
  return typed.normalize('NFKC').trim();
}

/** What players see of it at a glance; spaces, points, accents, the case of letters and their script tell nobody apart. */
export function lookOfName(name: string): string {
  const letters = tidyName(name)
    .toLowerCase()
    .replace(/[ .·_-]/g, '')
    .replace(ACCENTS, '');
  // A large I is a small l.
  return lookalike(letters).toLowerCase().replaceAll('i', 'l');
}

/** Whether it holds letters that nobody sees. */
export const hidesLetters = (typed: string): boolean => INVISIBLE.test(typed);

export const soundsOfficial = (name: string): boolean =>
  OFFICES.some(office => lookOfName(name).includes(lookOfName(office)));

/** What a name is good for, on that server. */
export function nameResult(world: World, typed: string, server: number) {
  const name = tidyName(typed);
  if (name === '' || isLongerThan(name, LONGEST_ROLE_NAME)) return CREATE_RESULT.ERR_LENLIMIT;
  const isReadable = NAME.test(name) && IN_USE.test(name) && !PILE.test(name) && !hidesLetters(typed);
  if (lookOfName(name) === '' || !isReadable) return CREATE_RESULT.ERR_WORDS2;
  if (isForbidden(name) || soundsOfficial(name)) return CREATE_RESULT.ERR_WORDS;
  return world.isNameTaken(name, server) ? CREATE_RESULT.ERR_EXSITNAME : CREATE_RESULT.SUCCESS;
}
