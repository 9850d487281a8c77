/**
 * Light is added to what lies below it. As a blend mode of its own it would end a batch of drawing before each light and
 * after it: on a screen full of fighters, of whom each can flash, that are most of them.
 */
import { generateTextureBatchBitGl, type Sprite, type WebGLRenderer } from 'pixi.js';

/** Beside 1, which puts corners on whole pixels: both travel in the same number of a corner. */
const LIGHT = 2;

/** Colours come multiplied by their opacity; one that covers nothing is only added. To be called before anything is drawn. */
export function teachLight({ limits }: WebGLRenderer): void {
  const { vertex } = generateTextureBatchBitGl(limits.maxBatchableTextures);
  if (!vertex?.end) throw new Error('This version of PixiJS draws batches in another way');
  vertex.end += `if (aTextureIdAndRound.x == ${LIGHT}.) vColor.a = 0.;`;
}

/** For sprites that have not been drawn yet. */
export function shineWith(sprite: Sprite): void {
  (sprite as { _roundPixels: number })._roundPixels = LIGHT;
}
