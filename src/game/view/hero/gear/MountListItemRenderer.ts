/** A mount in the list to pick from, without a sound. */
import { GearPickCell } from './GearPickCell.ts';

export class MountListItemRenderer extends GearPickCell {
  constructor() {
    super(null);
  }
}
