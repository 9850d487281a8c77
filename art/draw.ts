/** Turns what one source file exports into the files of the game. */

import { type Drawn, drawPictures } from './drawPictures.ts';
import type { Pictures } from './Picture.ts';

export interface Source {
  pictures?: Pictures;
}

export async function draw(name: string, source: Source): Promise<Drawn> {
  return drawPictures(name.slice(name.indexOf('/') + 1), source.pictures ?? {});
}
