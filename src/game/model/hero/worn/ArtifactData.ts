/** A divine weapon that a hero wears. */
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { TrainedGear } from './TrainedGear.ts';

export class ArtifactData extends TrainedGear {
  readonly kind = GEAR_KIND.ARTIFACT;

  canStrengthen(steps = 1): boolean {
    return this.canTake('level', steps);
  }

  canRefine(steps = 1): boolean {
    return this.canTake('refine', steps);
  }

  canRaiseStar(): boolean {
    return this.canTake('star');
  }
}
