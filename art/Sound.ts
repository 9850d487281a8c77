/** A sound of the game as it is made: waves computed by code. */
import type { Package } from './ArtIndex.ts';

export interface Sound {
  /** In seconds. */
  readonly length: number;
  readonly package?: Package;
  /** How many decibels louder than others it is meant to be. */
  readonly level?: number;
  /** Plays into the waves: from -1 to 1, `RATE` of them a second. */
  play(waves: Float32Array): void;
}

/** Resource name to sound. */
export type Sounds = Readonly<Record<string, Sound>>;

/** Waves a second: enough for strings and bells, and small. */
export const RATE = 24_000;
