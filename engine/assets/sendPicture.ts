/**
 * The way of pictures to the graphics card. They go as they come, one by one: all at once, in the first frame that draws them, they
 * would hold it up.
 */
import type { TextureSource } from 'pixi.js';
import type { Picture } from './Picture.ts';

type Send = (source: TextureSource) => void;

let send: Send = () => {};

/** Engine: there is a card now. */
export function sendWith(way: Send): void {
  send = way;
}

export function sendPicture({ texture }: Picture): void {
  send(texture.source);
}
