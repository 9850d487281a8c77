/** How small places write what is there: the beginning of its name, without its byname, and how far it has come. */
import type { TextElement } from '#engine';

const LENGTH = 4;
const NUMBER = { textColor: 0xffffff, stroke: 2, strokeColor: 0xaf0808 };

/** `grown` is empty for what is as it was found. */
export const nameWith = (name: string, grown: string): TextElement[] => [
  { text: [...name.replace(/·.*/, '')].slice(0, LENGTH).join('') },
  { text: grown, style: NUMBER },
];
