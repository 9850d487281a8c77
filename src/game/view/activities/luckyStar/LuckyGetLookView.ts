/** Which numbers are worth what. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type LuckyNumber, LuckyResultItemRender } from './LuckyResultItemRender.ts';

/**
 * Fills its list from the reward table on each opening, turning every matching row into a
 * `LuckyNumber`.
 */
export interface LuckyGetLookView extends Skin<'LuckyGetLookSkin'> {}
export class LuckyGetLookView extends BaseView {
  constructor() {
    super();
    this.skinName = 'LuckyGetLookSkin';
    this.numberList.itemRenderer = LuckyResultItemRender;
  }

  override onOpen(): void {
    // The table holds rows of several activities, told apart by `activity`; a missing table leaves
    // the list empty.
    this.numberList.items = Object.values(ConfigUtil.getTable('NZQK_NUMBER_REWARD') ?? {})
      .filter(({ activity }) => activity === activities().luckyStar?.actId)
      .map(({ pattern: digits, rewards, score }): LuckyNumber => ({ digits, rewards, score }));
  }
}
