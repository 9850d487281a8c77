/** Words that names must not hold: those of the game, and those that the publisher has added since. */
import { words as gameWords } from '../../data/words.ts';
import type { Feature } from '../world/Feature.ts';

const PUBLISHER_WORDS = ['内部福利', '充值返现', '测试号'];

const plain = (text: string) => text.normalize('NFKC').toLowerCase();
const forbidden = [...gameWords, ...PUBLISHER_WORDS].map(plain);

/** As the client sees it: spaces and full stops do not hide a word. */
export function isForbidden(text: string): boolean {
  const bare = plain(text.replace(/[ .]/g, ''));
  return forbidden.some(word => bare.includes(word));
}

export const words = {
  questions: { words: () => PUBLISHER_WORDS },
} satisfies Feature;
