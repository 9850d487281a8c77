/** A frame clip as it is drawn: its sequences, frame by frame. */
import type { Package } from './ArtIndex.ts';
import type { Brush } from './Picture.ts';

/** Draws one frame around the clip's place. */
export type Frame = (brush: Brush) => void;

export interface Clip {
  /** Room that the frames need around the clip's place: left, top, right, bottom, in points. */
  readonly room: readonly [number, number, number, number];
  readonly frameRate: number;
  /** Name of a sequence to its frames; the same function in several places is drawn once. */
  readonly sequences: Readonly<Record<string, readonly Frame[]>>;
  /** Frame, counted through all sequences, to the name of its event. */
  readonly events?: Readonly<Record<number, string>>;
  /** Light without edges needs fewer pixels. */
  readonly soft?: boolean;
  readonly package?: Package;
}

/** Resource base name to clip. */
export type Clips = Readonly<Record<string, Clip>>;

/** `count` frames, each drawn with the share of the sequence that has passed: 0 at first, 1 after the last. */
export const frames = (count: number, draw: (brush: Brush, share: number) => void): Frame[] =>
  Array.from({ length: count }, (_, index) => brush => draw(brush, index / count));
