/** Lets the engine run without a browser: text and pictures are real canvas work, nothing is drawn to a screen. */
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { createCanvas, GlobalFonts, Image } from '@napi-rs/canvas';
import { readPieces } from '../../../engine/ui/text/letterPieces.ts';

const load = createRequire(import.meta.url);

// PixiJS asks for the browser's name while it is being imported.
globalThis.navigator ??= {
  userAgent: 'node',
  language: 'zh-CN',
  languages: ['zh-CN'],
} as unknown as Navigator;

const { DOMAdapter } = await import('pixi.js');

DOMAdapter.set({
  createCanvas: (width, height) => createCanvas(width ?? 1, height ?? 1) as unknown as HTMLCanvasElement,
  createImage: () => new Image() as unknown as HTMLImageElement,
  getCanvasRenderingContext2D: () =>
    createCanvas(1, 1).getContext('2d').constructor as unknown as typeof CanvasRenderingContext2D,
  getWebGLRenderingContext: () => class {} as unknown as typeof WebGLRenderingContext,
  getNavigator: () => navigator,
  getBaseUrl: () => 'http://127.0.0.1/',
  getFontFaceSet: () => null,
  fetch,
  // Few tests need it.
  parseXML: text => {
    const { DOMParser } = load('@xmldom/xmldom');
    return new DOMParser().parseFromString(text, 'text/xml');
  },
});

// Texts are as long as players see them, whatever fonts the machine has: ideographs are measured by one of these letters.
const { FontFace } = await import('../../../engine/ui/text/FontFace.ts');
for (const name of ['font_start', 'font_start_bold']) {
  const file = `${import.meta.dirname}/../../../dist/res/art/${name}.letters`;
  if (!existsSync(file)) continue;
  for (const [i, { letters, font }] of readPieces(readFileSync(file)).entries()) {
    const family = `${name}_${i}`;
    GlobalFonts.register(Buffer.from(font), family);
    FontFace.add(family, name.endsWith('_bold'), letters);
  }
}
