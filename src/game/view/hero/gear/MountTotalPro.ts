/** All that a mount gives. */
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { GearTotals } from './GearTotals.ts';

export class MountTotalPro extends GearTotals {
  protected readonly kind = GEAR_KIND.MOUNT;
}
