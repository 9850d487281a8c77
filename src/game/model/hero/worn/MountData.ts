/** The mount of a hero. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { TrainedGear } from './TrainedGear.ts';

export class MountData extends TrainedGear {
  /**
   * Any kind but `ARTIFACT` makes `TYPE_MOUNT` the bag that `hasBetterInBag` searches.
   */
  readonly kind = GEAR_KIND.MOUNT;

  /**
   * Looked up at each read, so it follows when `show` puts another item into `propInfo`.
   */
  get mountConfig(): RowOf<'MOUNT_FIG'> | null {
    return ConfigUtil.getRow('MOUNT_FIG', this.propInfo.itemId) ?? null;
  }
  get levelUpCost(): readonly ItemCount[] | null {
    return this.nextCost('level');
  }

  canLevelUp(steps = 1): boolean {
    return this.canTake('level', steps);
  }

  /**
   * `paysFor` gets the cost of the step from the present refinement, and `steps` beside it.
   */
  canRefineUp(steps = 1): boolean {
    return this.canTake('refine', steps);
  }

  canStarUp(): boolean {
    return this.canTake('star');
  }
}
