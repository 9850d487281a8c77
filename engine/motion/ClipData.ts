/**
 * The file of a frame clip: pictures shown one after another, in named sequences.
 *
 * ```json
 * {
 *   "frameRate": 12,
 *   "pieces": { "stand0": { "x": 0, "y": 0, "width": 240, "height": 320, "originX": 120, "originY": 310 } },
 *   "frames": ["stand0", "stand1", "stand0", "swing0", "swing1", null],
 *   "labels": { "idle": [0, 2], "attack": [3, 5] },
 *   "events": { "4": "hit" }
 * }
 * ```
 */
import type { Pieces } from './Piece.ts';

export interface ClipData {
  /** Frames a second, until the game sets another rate. */
  readonly frameRate: number;
  readonly pieces: Pieces;
  /** The piece that each frame shows; a piece may stand in many frames, `null` shows nothing. */
  readonly frames: readonly (string | null)[];
  /** Name of a sequence to its first and last frame, counted from 0. */
  readonly labels: Readonly<Record<string, readonly [first: number, last: number]>>;
  /** Frame to the name of the event that it raises when it comes up. */
  readonly events?: Readonly<Record<number, string>>;
}
