/** The mount of a hero. */
import { GEAR_KIND } from '../../rules/growth/itemGrowth.ts';
import { TrainedGear } from './TrainedGear.ts';

export class MountData extends TrainedGear {
  readonly kind = GEAR_KIND.MOUNT;

  canLevelUp(): boolean {
    return this.canTake('level');
  }

  canRefineUp(): boolean {
    return this.canTake('refine');
  }

  canStarUp(): boolean {
    return this.canTake('star');
  }
}
