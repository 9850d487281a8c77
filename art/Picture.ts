/** What one picture of the game looks like: its size on the 750-point stage and the code that draws it. */
import type { SKRSContext2D } from '@napi-rs/canvas';
import type { Package } from './ArtIndex.ts';

/** Draws in points, from the picture's top left corner; the build takes care of pixels. */
export type Brush = SKRSContext2D;

export interface Picture {
  /** In points, and even, so that the picture ends on a whole pixel. */
  width: number;
  height: number;
  /** Edges that keep their size when the picture is stretched: left, top, right, bottom. */
  slice?: [number, number, number, number];
  /** What the login road needs comes with the start package; the rest, by default, with the game. */
  package?: Package;
  /** A painting that fills the screen: it gets a file of its own, stored with losses that nobody sees. */
  painting?: boolean;
  draw(brush: Brush): void;
}

/**
 * Resource names (such as `btn_go_png`) and their pictures. Each file in `art/pictures/` exports one of these as
 * `pictures` and gets atlases of its own; folders below it hold what these files share.
 */
export type Pictures = Record<string, Picture>;

/** Lets all of them come with the start package. */
export const forStart = (pictures: Pictures): Pictures =>
  Object.fromEntries(
    Object.entries(pictures).map(([name, picture]) => [name, { ...picture, package: 'start' }]),
  );
