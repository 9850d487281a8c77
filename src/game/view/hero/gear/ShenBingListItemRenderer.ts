/** A divine weapon in the list to pick from. */
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { GearPickCell } from './GearPickCell.ts';

export class ShenBingListItemRenderer extends GearPickCell {
  protected readonly kind = GEAR_KIND.ARTIFACT;
}
