/** What the cells of attribute lists are given. */
import type { TextElement } from '#engine';

/** 1 in the third place makes the value stand out, 1 in the fourth leaves the name away. */
type AttrList = readonly [
  attr?: number | readonly TextElement[],
  value?: number,
  highlighted?: number,
  nameless?: number,
];

interface AttrRecord {
  key: number | readonly TextElement[];
  value?: number;
  is_next?: boolean | number;
  hide_name?: boolean | number;
  /** Stands behind the value. */
  ext_text?: string | TextElement;
}

/** Either may come with a ready line in the place of the attribute. */
export type AttrLine = AttrList | AttrRecord;

export interface ReadLine {
  attr: number;
  /** A whole number. */
  value: number;
  isNext: boolean;
  nameless: boolean;
  extra?: TextElement;
  ready?: readonly TextElement[];
}

const isList = (line: AttrLine): line is AttrList => Array.isArray(line);

export function readLine(line: AttrLine): ReadLine {
  const { key, value, is_next, hide_name, ext_text }: AttrRecord = isList(line)
    ? { key: line[0] ?? 0, value: line[1], is_next: line[2] === 1, hide_name: line[3] === 1 }
    : line;
  const read = {
    value: Math.floor(value ?? 0),
    isNext: Boolean(is_next),
    nameless: Boolean(hide_name),
    ...(ext_text && { extra: typeof ext_text === 'string' ? { text: ext_text } : ext_text }),
  };
  return typeof key === 'number' ? { attr: key, ...read } : { attr: 0, ready: key, ...read };
}
