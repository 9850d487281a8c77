/** Text that has been broken into lines. */
import type { FontFace } from './FontFace.ts';

/** How a stretch of text looks. */
export interface TextLook {
  readonly face: FontFace;
  /** In points, like the stroke, which reaches that far beyond the letters. */
  readonly size: number;
  readonly color: number;
  readonly stroke: number;
  readonly strokeColor: number;
  readonly underline: boolean;
  /** So many small diamonds stand below it, for those who can't tell its colour from others. */
  readonly studs: number;
  /** What a tap on the text leads to. */
  readonly href?: string | undefined;
}

export interface TextRun {
  readonly text: string;
  readonly look: TextLook;
}

export interface Letter {
  readonly char: string;
  readonly look: TextLook;
  readonly width: number;
}

export interface TextLine {
  readonly letters: readonly Letter[];
  readonly width: number;
  /** From the top of the block. */
  readonly top: number;
  readonly height: number;
  /** From the top of the line. */
  readonly baseline: number;
}

export interface TextBlock {
  readonly lines: readonly TextLine[];
  readonly width: number;
  readonly height: number;
  /** Some letters of the game haven't come yet, and others stand in for them. */
  readonly isMakeshift: boolean;
}

export interface BreakOptions {
  /** Lines longer than this are broken; `Infinity` for none. */
  readonly width: number;
  readonly letterSpacing: number;
  /** Between lines. */
  readonly lineSpacing: number;
  /** What does not fit into so many lines ends in an ellipsis; 0 for any number. */
  readonly maxLines: number;
}

/** A line is this much higher than its letters. The same on every phone, whatever its fonts say of themselves. */
export const LINE_HEIGHT = 1.25;
/** The middle of a Chinese letter above the baseline. */
const LETTER_MIDDLE = 0.38;

/** `look` is that of an empty text. */
export function breakText(runs: readonly TextRun[], look: TextLook, options: BreakOptions): TextBlock {
  const lines: TextLine[] = [];
  let width = 0;
  let top = 0;
  const isMakeshift = runs.some(({ look: { face }, text }) => face.missingIn(text) > 0);
  const written = isMakeshift ? withStandIns(runs) : runs;
  for (const letters of linesOf(lettersOf(written), options)) {
    const size = letters.reduce((most, letter) => Math.max(most, letter.look.size), 0) || look.size;
    const height = Math.round(size * LINE_HEIGHT);
    const line: TextLine = {
      letters,
      width: widthOf(letters, options.letterSpacing),
      top,
      height,
      baseline: height / 2 + size * LETTER_MIDDLE,
    };
    lines.push(line);
    width = Math.max(width, line.width);
    top += height + options.lineSpacing;
  }
  return { lines, width: Math.ceil(width), height: top - options.lineSpacing, isMakeshift };
}

/** Runs of one face are written alike, as they are read as one text. */
function withStandIns(runs: readonly TextRun[]): readonly TextRun[] {
  const texts = new Map<FontFace, string>();
  for (const { look, text } of runs) texts.set(look.face, (texts.get(look.face) ?? '') + text);
  const writers = new Map([...texts].map(([face, text]) => [face, face.writerOf(text)]));
  return runs.map(({ look, text }) => ({
    text,
    look: { ...look, face: writers.get(look.face) ?? look.face },
  }));
}

function lettersOf(runs: readonly TextRun[]): Letter[] {
  return runs.flatMap(({ text, look }) =>
    graphemes(text).map(char => ({
      char,
      look,
      width: char === '\n' ? 0 : look.face.widthOf(char) * look.size,
    })),
  );
}

/** Everything outside the basic plane, and marks that join the letter before. */
const COMPOSED = /[\u{10000}-\u{10ffff}]|\p{M}|\u200d/u;
const segmenter = typeof Intl.Segmenter === 'function' ? new Intl.Segmenter() : null;

function graphemes(text: string): string[] {
  const plain = text.replace(/\r\n?/g, '\n');
  if (!COMPOSED.test(plain)) return plain.split('');
  return segmenter ? Array.from(segmenter.segment(plain), part => part.segment) : [...plain];
}

function linesOf(letters: readonly Letter[], options: BreakOptions): (readonly Letter[])[] {
  const { width, letterSpacing, maxLines } = options;
  const lines: (readonly Letter[])[] = [];
  let start = 0;
  do {
    const end = endOfLine(letters, start, width, letterSpacing);
    if (lines.length === maxLines - 1 && end < letters.length) {
      lines.push(shorten(letters.slice(start), width, letterSpacing));
      return lines;
    }
    const broken = letters[end] !== undefined && letters[end].char !== '\n';
    lines.push(broken ? withoutSpacesBehind(letters.slice(start, end)) : letters.slice(start, end));
    start = end;
    if (broken) while (letters[start]?.char === ' ') start++;
    else start++;
    // A text that ends in a line break has an empty last line.
  } while (start < letters.length || (start === letters.length && letters[start - 1]?.char === '\n'));
  return lines;
}

/** The index of the first letter that no longer belongs to the line. */
function endOfLine(letters: readonly Letter[], start: number, width: number, spacing: number): number {
  let used = 0;
  let lastBreak = -1;
  for (let i = start; i < letters.length; i++) {
    const letter = letters[i] as Letter;
    if (letter.char === '\n') return i;
    if (i > start && mayBreak((letters[i - 1] as Letter).char, letter.char)) lastBreak = i;
    used += letter.width;
    if (used > width && i > start && letter.char !== ' ') return lastBreak > start ? lastBreak : i;
    used += spacing;
  }
  return letters.length;
}

const NEVER_FIRST = /[，。、；：？！…—·～）》」』】〕”’,.;:?!)\]}%‰℃]/;
const NEVER_LAST = /[（《「『【〔“‘([{$¥￥#@]/;
/** Letters and digits of words and numbers, which stay together. */
const WORD = /[\w\u00c0-\u024f\u0400-\u04ff'.,:/+\-%]/;

function mayBreak(before: string, after: string): boolean {
  if (after === ' ' || NEVER_FIRST.test(after) || NEVER_LAST.test(before)) return false;
  return before === ' ' || !(WORD.test(before) && WORD.test(after));
}

/** As much of the letters as fits into one line together with an ellipsis. */
function shorten(letters: readonly Letter[], width: number, spacing: number): readonly Letter[] {
  const end = letters.findIndex(letter => letter.char === '\n');
  const line = end < 0 ? [...letters] : letters.slice(0, end);
  const look = (line.at(-1) ?? (letters[0] as Letter)).look;
  const ellipsis: Letter = { char: '…', look, width: look.face.widthOf('…') * look.size };
  while (line.length > 0 && widthOf([...line, ellipsis], spacing) > width) line.pop();
  return [...withoutSpacesBehind(line), ellipsis];
}

function withoutSpacesBehind(letters: readonly Letter[]): readonly Letter[] {
  const last = letters.findLastIndex(letter => letter.char !== ' ');
  return letters.slice(0, last + 1);
}

function widthOf(letters: readonly Letter[], spacing: number): number {
  return letters.reduce((sum, letter) => sum + letter.width + spacing, letters.length > 0 ? -spacing : 0);
}
