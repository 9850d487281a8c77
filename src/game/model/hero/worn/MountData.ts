/** The mount of a hero. */
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { TrainedGear } from './TrainedGear.ts';

export class MountData extends TrainedGear {
  readonly kind = GEAR_KIND.MOUNT;

  canLevelUp(steps = 1): boolean {
    return this.canTake('level', steps);
  }

  canRefineUp(steps = 1): boolean {
    return this.canTake('refine', steps);
  }

  canStarUp(): boolean {
    return this.canTake('star');
  }
}
