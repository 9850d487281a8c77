/** A joint of an armature on the screen. */
import { Matrix } from 'pixi.js';
import type { BoneData, BoneKeys } from './ArmatureData.ts';
import { valueAt } from './keys.ts';

const REST = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 };
const NUMBERS = Object.keys(REST) as (keyof typeof REST)[];

export class Bone {
  readonly name: string;
  /** From the bone's own space to the armature's. */
  readonly matrix = new Matrix();

  private readonly parent: Bone | null;
  private readonly rest: Readonly<typeof REST>;
  private readonly pose: typeof REST;
  private readonly held: typeof REST;

  constructor(data: BoneData, parent: Bone | null) {
    this.name = data.name;
    this.parent = parent;
    this.rest = { ...REST, ...data };
    this.pose = { ...this.rest };
    this.held = { ...this.rest };
  }

  /** Remembers the pose as it is, so that the next animation can flow out of it. */
  hold(): void {
    Object.assign(this.held, this.pose);
  }

  /** Takes the pose of a moment, mixed with the share `holding` of the one that is held. Parents go first. */
  move(keys: BoneKeys | undefined, time: number, holding: number): void {
    const { pose, rest, held, matrix } = this;
    for (const number of NUMBERS) {
      const track = keys?.[number];
      let value = rest[number];
      if (track) {
        const change = valueAt(track, time);
        value = number === 'scaleX' || number === 'scaleY' ? value * change : value + change;
      }
      pose[number] = value + (held[number] - value) * holding;
    }
    const angle = (pose.rotation * Math.PI) / 180;
    matrix.setTransform(pose.x, pose.y, 0, 0, pose.scaleX, pose.scaleY, angle, 0, 0);
    if (this.parent) matrix.prepend(this.parent.matrix);
  }
}
