/** How small places write what is there: the beginning of its name, without its byname, and how far it has come. */
import type { TextElement, TextStyle } from '#engine';

/** Strips of heads have no room for a fifth letter. */
const LETTERS = 4;
const GROWN = { textColor: 0xffffff, stroke: 2, strokeColor: 0xaf0808 };
/** On paper the rim would look smeared. */
export const GROWN_ON_PAPER = { textColor: GROWN.strokeColor, bold: true };

/** `grown` is empty for what is as it was found. */
export const nameWith = (name: string, grown: string, style: TextStyle = GROWN): TextElement[] => [
  { text: [...name.replace(/·.*/, '')].slice(0, LETTERS).join('') },
  { text: grown, style },
];
