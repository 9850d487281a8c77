/** A joint of an armature on the screen. */
import { Matrix } from 'pixi.js';
import type { BoneData, BoneKeys } from './ArmatureData.ts';
import { valueAt } from './keys.ts';

/** What a pose is made of, in its order, with the values of a joint that the data says nothing about. */
const PARTS = ['x', 'y', 'rotation', 'scaleX', 'scaleY'] as const;
type Part = (typeof PARTS)[number];
const PLAIN = [0, 0, 0, 1, 1] as const;
/** From here on, an animation multiplies instead of adding. */
const SCALES = 3;

/**
 * Numbers of `PARTS`. Hundreds of joints move in each frame: kept in fields, their numbers would leave as much behind to be collected as
 * all else in a fight.
 */
type Pose = Float64Array & Readonly<Record<0 | 1 | 2 | 3 | 4, number>>;

export class Bone {
  readonly name: string;
  /** From the bone's own space to the armature's. */
  readonly matrix = new Matrix();

  private readonly parent: Bone | null;
  private readonly rest: Pose;
  private readonly pose: Pose;
  private readonly held: Pose;

  constructor(data: BoneData, parent: Bone | null) {
    this.name = data.name;
    this.parent = parent;
    this.rest = Float64Array.from(PLAIN, (value, i) => data[PARTS[i] as Part] ?? value) as Pose;
    this.pose = this.rest.slice() as Pose;
    this.held = this.rest.slice() as Pose;
  }

  /** Remembers the pose as it is, so that the next animation can flow out of it. */
  hold(): void {
    this.held.set(this.pose);
  }

  /** Takes the pose of a moment, mixed with the share `holding` of the one that is held. Parents go first. */
  move(keys: BoneKeys | undefined, time: number, holding: number): void {
    const { pose, rest, held, matrix } = this;
    for (let i = 0; i < PARTS.length; i++) {
      const track = keys?.[PARTS[i] as Part];
      let value = rest[i] as number;
      if (track) value = i < SCALES ? value + valueAt(track, time) : value * valueAt(track, time);
      pose[i] = value + ((held[i] as number) - value) * holding;
    }
    matrix.setTransform(pose[0], pose[1], 0, 0, pose[3], pose[4], (pose[2] * Math.PI) / 180, 0, 0);
    if (this.parent) matrix.prepend(this.parent.matrix);
  }
}
