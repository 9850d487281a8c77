/** How small places write what is there: the beginning of its name, and how far it has come. */
import type { TextElement } from '#engine';

const LENGTH = 4;
const NUMBER = { textColor: 0xffffff, stroke: 2, strokeColor: 0xaf0808 };

export const nameWith = (name: string, grown: number): TextElement[] => [
  { text: [...name].slice(0, LENGTH).join('') },
  ...(grown > 0 ? [{ text: `+${grown}`, style: NUMBER }] : []),
];
