/** How small places write what is there: the beginning of its name, without its byname, and how far it has come. */
import type { TextElement } from '#engine';

/** Letters: strips of heads have no room for the fifth, paper has. */
const [ON_STRIPS, ON_PAPERS] = [4, 5];
const ON_PICTURES = { textColor: 0xffffff, stroke: 2, strokeColor: 0xaf0808 };
const ON_PAPER = { textColor: 0xaf0808 };

/** `grown` is empty for what is as it was found. */
export const nameWith = (name: string, grown: string, isOnPaper = false): TextElement[] => [
  { text: [...name.replace(/·.*/, '')].slice(0, isOnPaper ? ON_PAPERS : ON_STRIPS).join('') },
  { text: grown, style: isOnPaper ? ON_PAPER : ON_PICTURES },
];
