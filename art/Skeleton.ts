/** An armature as it is drawn: its joints and motions, and the parts that hang on them. */
import type { ArmatureData } from '../engine/motion/ArmatureData.ts';
import type { Package } from './ArtIndex.ts';
import type { Brush } from './Picture.ts';

/** A piece of an armature, drawn around the joint that it turns about. */
export interface Part {
  /** Room that it needs around the joint: left, top, right, bottom, in points. */
  readonly room: readonly [number, number, number, number];
  draw(brush: Brush): void;
}

export type Parts = Readonly<Record<string, Part>>;

export interface Skeleton {
  /** Resource base names, each with its joints; the parts are the same for all. */
  readonly joints: Readonly<Record<string, ArmatureData>>;
  readonly parts: Parts;
  readonly package?: Package;
}
