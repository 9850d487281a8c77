/**
 * The file of an armature: a paper doll of bones that carry pieces of one texture, and how it moves.
 *
 * ```json
 * {
 *   "bones": [
 *     { "name": "body", "y": -70 },
 *     { "name": "arm", "parent": "body", "x": 18, "y": -40, "rotation": 10 }
 *   ],
 *   "slots": [
 *     { "name": "body", "bone": "body", "piece": "robe" },
 *     { "name": "arm", "bone": "arm", "piece": "sleeve" }
 *   ],
 *   "animations": {
 *     "idle": { "duration": 1600, "bones": { "body": { "y": [[0, 0], [800, 3], [1600, 0]] } } },
 *     "attack": {
 *       "duration": 500,
 *       "times": 1,
 *       "bones": { "arm": { "rotation": [[0, 0], [200, -120, "quadOut"], [280, 30, "quadIn"], [500, 0]] } },
 *       "slots": { "slash": { "alpha": [[0, 0], [250, 1], [400, 0]] } },
 *       "events": [[280, "hit"]]
 *     }
 *   }
 * }
 * ```
 *
 * Points, degrees (clockwise) and ms. The figure looks to the right; its feet stand on its place.
 */
import type { EaseName } from '../time/ease.ts';

export interface ArmatureData {
  /** A parent stands before its children. */
  readonly bones: readonly BoneData[];
  /** From back to front. */
  readonly slots: readonly SlotData[];
  readonly animations: Readonly<Record<string, AnimationData>>;
}

/** A joint in its rest pose, seen from its parent. */
export interface BoneData {
  readonly name: string;
  readonly parent?: string;
  readonly x?: number;
  readonly y?: number;
  readonly rotation?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
}

/** What a bone shows; a bone may carry several slots, and a slot may be empty. */
export interface SlotData {
  readonly name: string;
  readonly bone: string;
  /** The piece that it shows unless an animation or the game says otherwise. */
  readonly piece?: string | null;
  readonly alpha?: number;
  /** Multiplied with the colours of the piece. */
  readonly color?: number;
  /** `add` for light: fire, sparks, glowing blades. */
  readonly blend?: 'add';
}

/**
 * The value at a time, and the curve that leads to it from the key before (`sineInOut` unless named). Before the
 * first and after the last key the value stands still. A loop has no jump if the last key repeats the first.
 */
export type Key = readonly [time: number, value: number, ease?: EaseName];

export interface AnimationData {
  readonly duration: number;
  /** How often it plays when the game does not say; for ever if left out. */
  readonly times?: number;
  /** Bones and slots that are not named here keep their rest pose. */
  readonly bones?: Readonly<Record<string, BoneKeys>>;
  readonly slots?: Readonly<Record<string, SlotKeys>>;
  /** Named moments, in the order of their times. */
  readonly events?: readonly (readonly [time: number, name: string])[];
}

/** Changes to the rest pose: added to place and rotation, multiplied with the scales. So figures can share them. */
export interface BoneKeys {
  readonly x?: readonly Key[];
  readonly y?: readonly Key[];
  readonly rotation?: readonly Key[];
  readonly scaleX?: readonly Key[];
  readonly scaleY?: readonly Key[];
}

export interface SlotKeys {
  /** Replaces the slot's own. */
  readonly alpha?: readonly Key[];
  /** Replaces the slot's own; the colours between two keys are mixed. */
  readonly color?: readonly Key[];
  /** Shows another piece from its time on; `null` shows nothing. */
  readonly piece?: readonly (readonly [time: number, piece: string | null])[];
}
