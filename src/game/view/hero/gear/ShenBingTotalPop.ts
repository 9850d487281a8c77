/** All that a divine weapon gives. */
import type { Gear } from '#game/model/hero/worn/gear';
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { GearTotals } from './GearTotals.ts';

/**
 * Fixes the totals window to divine weapons and puts the item's description, if it has one, on a
 * new line.
 */
export class ShenBingTotalPop extends GearTotals {
  protected readonly kind = GEAR_KIND.ARTIFACT;

  protected override description({ propInfo }: Gear): string {
    return `\n${propInfo.itemConfig?.description ?? ''}`;
  }
}
