/** Loads resources of the type `font`: files with letters of the game, which texts are written in as they come. */
import { DOMAdapter } from 'pixi.js';
import { bytesLoader } from '../../assets/loaders.ts';
import type { ResourceLoader } from '../../assets/ResourceLoader.ts';
import { idle } from '../../time/idle.ts';
import { FontFace } from './FontFace.ts';
import { readPieces } from './letterPieces.ts';

/** Milliseconds that a piece takes on a cheap telephone, and for which it may wait for as much time between two frames. */
const WORK = 6;
const PATIENCE = 500;

export const fontLoader: ResourceLoader<string> = {
  async load(host, item) {
    const { name, bold = false } = item;
    const pieces = readPieces(await bytesLoader.load(host, item));
    const fonts = DOMAdapter.get().getFontFaceSet();
    // Nothing is written where there is no page.
    if (!fonts) return name;
    for (const [i, { letters, font }] of pieces.entries()) {
      await idle(PATIENCE, WORK);
      const family = `${name}_${i}`;
      const face = new globalThis.FontFace(family, font.buffer as ArrayBuffer, {
        weight: bold ? 'bold' : 'normal',
      });
      fonts.add(await face.load());
      FontFace.add(family, bold, letters);
    }
    return name;
  },
};
