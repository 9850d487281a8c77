/** A divine weapon in the list to pick from. */
import { GearPickCell } from './GearPickCell.ts';

export class ShenBingListItemRenderer extends GearPickCell {}
