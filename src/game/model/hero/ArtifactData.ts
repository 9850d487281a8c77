/** A divine weapon that a hero wears. */
import { WornGear } from './WornGear.ts';

export class ArtifactData extends WornGear {
  /** Attribute id to value. */
  attrValues: number[] = [];
}
