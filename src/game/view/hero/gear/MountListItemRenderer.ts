/** A mount in the list to pick from. */
import { GearPickCell } from './GearPickCell.ts';

export class MountListItemRenderer extends GearPickCell {}
