/** A mount in the list to pick from. */
import { GEAR_KIND } from '#rules/growth/itemGrowth';
import { GearPickCell } from './GearPickCell.ts';

export class MountListItemRenderer extends GearPickCell {
  protected readonly kind = GEAR_KIND.MOUNT;
}
