/** A group of prizes and how likely it is. */
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { RateGroup } from '#rules/prices/rateGroups';
import { ItemIconRenderer5 } from '../cells/ItemIconRenderer5.ts';

const RATE_COLOR = ON_PAPER.enough;

export interface RateInfoItem extends Skin<'RateInfoItemSkin'> {}
/**
 * `RateInfoView` hands it groups that are ready, or has `rateGroupsOf` make them from a list.
 */
export class RateInfoItem extends ItemRenderer<RateGroup> {
  constructor() {
    super();
    this.skinName = 'RateInfoItemSkin';
    this.rewardList.itemRenderer = ItemIconRenderer5;
  }

  protected override onData(): void {
    const { rate, reward } = this.data;
    // `rate` must come in percent, already rounded: 2.5 reads `概率 2.5%`, and 0.5 isn't turned into
    // 50. Only number and sign are coloured.
    this.rateLbl.elements = [{ text: '概率 ' }, { text: `${rate}%`, style: { textColor: RATE_COLOR } }];
    this.rewardList.items = reward;
  }
}
