/** A divine weapon that a hero wears. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { TrainedGear } from './TrainedGear.ts';

export class ArtifactData extends TrainedGear {
  /**
   * Picks the tables that `TrainedGear` reads, and makes `TYPE_SHENBING` the bag in which it looks
   * for better ones.
   */
  readonly kind = GEAR_KIND.ARTIFACT;

  get weaponConfig(): RowOf<'ARTIFACT_FIG'> | null {
    return ConfigUtil.getRow('ARTIFACT_FIG', this.propInfo.itemId) ?? null;
  }
  /**
   * For one level up from the present one; null once the way has ended.
   */
  get strengthenCost(): readonly ItemCount[] | null {
    return this.nextCost('level');
  }

  canStrengthen(steps = 1): boolean {
    return this.canTake('level', steps);
  }

  canRefine(steps = 1): boolean {
    return this.canTake('refine', steps);
  }

  /**
   * One star at a time, since `steps` stays at its default of 1.
   */
  canRaiseStar(): boolean {
    return this.canTake('star');
  }
}
