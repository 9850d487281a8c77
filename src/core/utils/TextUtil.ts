/** Fills texts, turns their markup into the elements of rich labels, and finds words that nobody may write. */
import type { TextElement } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { LogUtil } from './LogUtil.ts';
import { escapeMarkup, parseMarkup } from './markup.ts';

const MASK = '*';

/** Case and full-width letters make no difference. */
const normalize = (text: string) => text.normalize('NFKC').toLowerCase();

/** An empty word would be found in every text. */
const sensitiveWords = () => GameGlobal.config.sensitiveWords?.words.filter(Boolean) ?? [];

/**
 * The signs that begin the floating texts of a battle, and the words that stand in their place, by the kind of text
 * where they differ.
 */
const SIGNS: Record<string, string | Record<number | 'other', string>> = {
  暴: '暴击',
  '-': { 3: '怒气-', other: '-' },
  '+': { 3: '+', 4: '怒气+', 5: '复活+', other: '+' },
  疗: { 3: '治疗', other: '' },
  吸: { 3: '吸血', other: '' },
  盾: { 3: '护盾', other: '吸收' },
  火: '灼烧',
  毒: '中毒',
  血: '流血',
  反: '反弹',
  ' ': '',
  '×': '×',
};

export const TextUtil = {
  /**
   * Puts each argument in the place of the first `{1}`, `{2}` and so on, or those of one record in the places that have their
   * names. Places without an argument stay.
   */
  format(pattern: string, ...args: readonly unknown[]): string {
    return TextUtil.formatArray(pattern, args);
  },

  formatArray(pattern: string, args: readonly unknown[] = []): string {
    // By function, since `$&` in a player's name would mean something to `replace`.
    // Nothing in place of a pattern stays nothing.
    if (!pattern) return pattern;
    const [named] = args ?? [];
    if (named !== null && typeof named === 'object')
      return pattern.replace(/\{(\w+)\}/g, (place, name) =>
        String((named as Record<string, unknown>)[name] ?? place),
      );
    return (args ?? []).reduce<string>(
      (text, arg, i) => text.replace(`{${i + 1}}`, () => String(arg)),
      pattern,
    );
  },

  /** Markup that cannot be read gives no elements. */
  parseRichText(markup: string | null | undefined): TextElement[] {
    try {
      return parseMarkup(String(markup ?? ''));
    } catch (error) {
      LogUtil.warn('TextUtil', (error as Error).message, markup);
      return [];
    }
  },

  /** At most so many letters of a name, for small places. What is missing is told. */
  beginning(name: string, most: number): string {
    const letters = [...name];
    return letters.length > most ? `${letters.slice(0, most).join('')}…` : name;
  },

  /** For what players typed, before it is joined with markup. */
  escape: escapeMarkup,

  /** Spaces and full stops between letters do not hide a word. */
  hasSensitive(text: string | null | undefined): boolean {
    const bare = normalize((text ?? '').replace(/[ .]/g, ''));
    return sensitiveWords().some(word => bare.includes(normalize(word)));
  },

  maskSensitive(text: string): string {
    let masked = text;
    for (const word of sensitiveWords()) {
      const mask = MASK.repeat(word.length);
      while (word !== mask && masked.includes(word)) masked = masked.replace(word, mask);
    }
    return masked;
  },

  /** The word for the sign that begins a floating text; nothing when the text begins with no sign. */
  codeText(sign: string, kind: number): string | undefined {
    const words = SIGNS[sign];
    return typeof words === 'object' ? (words[kind] ?? words.other) : words;
  },
};
