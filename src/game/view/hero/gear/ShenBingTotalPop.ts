/** All that a divine weapon gives. */
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { GearTotals } from './GearTotals.ts';

export class ShenBingTotalPop extends GearTotals {
  protected readonly kind = GEAR_KIND.ARTIFACT;
}
