/** How small places write what is there: the beginning of its name, without its byname, and how far it has come. */
import type { TextElement } from '#engine';

/** Strips of heads have no room for a fifth letter. */
const LETTERS = 4;
/** The rim is broad enough for paper, too. */
export const GROWN = { textColor: 0xffffff, bold: true, stroke: 3, strokeColor: 0xaf0808 };

/** `grown` is empty for what is as it was found. */
export const nameWith = (name: string, grown: string): TextElement[] => [
  { text: [...name.replace(/·.*/, '')].slice(0, LETTERS).join('') },
  { text: grown, style: GROWN },
];
