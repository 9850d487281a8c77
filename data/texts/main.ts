/** The main screen. */
import type { TextData } from './TextData.ts';

export const texts = {
  /** Of what the game does not have yet. */
  11001: '敬请期待',
} satisfies TextData;
