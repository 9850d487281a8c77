/** The mount of a hero. */
import { WornGear } from './WornGear.ts';

export class MountData extends WornGear {
  /** Attribute id to value. */
  attrValues: number[] = [];
}
