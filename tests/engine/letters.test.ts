/** Letters of the game come in pieces, while texts that lack some of them are read. */
import { expect, test } from 'vitest';
import { Label, Stage } from '#engine';
import { FontFace } from '../../engine/ui/text/FontFace.ts';
import { joinPieces, readPieces } from '../../engine/ui/text/letterPieces.ts';
import { breakText, type TextRun } from '../../engine/ui/text/TextBlock.ts';

const plain = FontFace.of('', false);
const bold = FontFace.of('', true);
/**
 * Asks for the plain face; the face found in the broken text may still be bold when plain letters
 * are missing.
 */
const look = { face: plain, size: 20, color: 0, stroke: 0, strokeColor: 0, underline: false, studs: 0 };
const options = { width: Number.POSITIVE_INFINITY, letterSpacing: 0, lineSpacing: 0, maxLines: 0 };

/**
 * Returns whether the text is makeshift, followed by the distinct faces of its letters. A single
 * face in the result proves that no weights are mixed, even across runs with different looks.
 */
const written = (...runs: TextRun[]) => {
  const { isMakeshift, lines } = breakText(runs, look, options);
  return [isMakeshift, ...new Set(lines.flatMap(({ letters }) => letters.map(letter => letter.look.face)))];
};

// With no pieces the plain face is kept. Bold steps in once it has all three letters, and two of
// three plain letters do not end that; the third one does.
test('a text is written in one weight, in its own as soon as all its letters have come', () => {
  const text = { text: '瀛寰龘', look };
  const link = { text: '龘瀛', look: { ...look, color: 0xff0000 } };
  expect(written(text, link)).toEqual([true, plain]);
  FontFace.add('bold_0', true, '瀛寰龘');
  expect(written(text, link)).toEqual([true, bold]);
  FontFace.add('plain_0', false, '瀛寰');
  expect(written(text, link)).toEqual([true, bold]);
  FontFace.add('plain_1', false, '龘');
  expect(written(text, link)).toEqual([false, plain]);
  // Nobody brings this one.
  expect(written({ text: '瀛𠮷', look })).toEqual([true, plain]);
});

test('only texts that lacked letters are looked at again when some come', () => {
  const stage = new Stage(750, 1334);
  // Builds on the test above, which brought 瀛 and 寰 in plain weight: the first label is complete,
  // the second lacks 麤.
  const [whole, lacking] = ['瀛寰', '瀛麤'].map(text => stage.addChild(new Label(text))) as [Label, Label];
  stage.runFrame();
  FontFace.add('plain_2', false, '麤');
  expect([whole.isOutdated, lacking.isOutdated]).toEqual([false, true]);
  stage.runFrame();
  expect(lacking.isOutdated).toBe(false);
});

test('a file gives back its pieces, and a part of it none', () => {
  const pieces = [
    { letters: '云渡', font: new Uint8Array([1, 2, 3]) },
    { letters: '九霄𠮷', font: new Uint8Array([4]) },
  ];
  const file = joinPieces(pieces);
  expect(readPieces(file)).toEqual(pieces);
  // Cuts the file at several depths, down to one byte short. Each must throw rather than return
  // the pieces that happen to be readable.
  for (const length of [1, 9, 16, file.length - 1]) expect(() => readPieces(file.slice(0, length))).toThrow();
});
