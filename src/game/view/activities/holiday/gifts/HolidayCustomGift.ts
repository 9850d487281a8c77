/** Gifts of which the player chooses a part. */
import { activities } from '#core/features';
import type { CustomGift } from '#game/model/activity/offers/CustomGiftState';
import { ActivityListPanel } from '../../ActivityListPanel.ts';
import { HolidayCustomGiftItem } from './HolidayCustomGiftItem.ts';

/**
 * Lists the custom gifts of one activity; the rows are given as a function, so that each call
 * reads the current state instead of a list fixed at construction.
 */
export class HolidayCustomGift extends ActivityListPanel<CustomGift> {
  constructor(activity: number) {
    super({
      activity,
      cell: HolidayCustomGiftItem,
      rows: () => activities().getCustomGiftRows(activity),
    });
  }
}
