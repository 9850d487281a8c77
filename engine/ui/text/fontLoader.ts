/** Loads resources of the type `font`: files with letters of the game, which all texts are written in from then on. */
import { DOMAdapter } from 'pixi.js';
import { bytesLoader } from '../../assets/loaders.ts';
import type { ResourceLoader } from '../../assets/ResourceLoader.ts';
import { FontFace } from './FontFace.ts';

export const fontLoader: ResourceLoader<string> = {
  async load(host, item) {
    const { name, bold = false } = item;
    const bytes = await bytesLoader.load(host, item);
    const fonts = DOMAdapter.get().getFontFaceSet();
    // Nothing is written where there is no page.
    if (!fonts) return name;
    const font = new globalThis.FontFace(name, bytes.slice().buffer, { weight: bold ? 'bold' : 'normal' });
    fonts.add(await font.load());
    FontFace.add(name, bold, bytes.length);
    return name;
  },
};
