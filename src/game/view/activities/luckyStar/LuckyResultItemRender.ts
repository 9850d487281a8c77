/** A number, or a pattern for numbers, and what it is worth. */
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { ItemLike } from '../../common/cells/ItemCell.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { spacedDigits } from './numbers.ts';

/**
 * Shows digits with their score and rewards, and a badge where there is one. The same row serves
 * the table of patterns, which sets no badge, and the results of draws, which pass one that may be
 * empty.
 */
export interface LuckyNumber {
  /** −1 stands for any. */
  readonly digits: readonly number[];
  readonly score: number;
  readonly rewards: readonly ItemLike[];
  readonly badge?: string;
}

export interface LuckyResultItemRender extends Skin<'LuckyNumberRowSkin'> {}
export class LuckyResultItemRender extends ItemRenderer<LuckyNumber> {
  constructor() {
    super();
    this.skinName = 'LuckyNumberRowSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  protected override onData(): void {
    const { badge = '', digits, rewards, score } = this.data;
    this.numberLbl.text = spacedDigits(digits);
    this.badgeGrp.badgeLbl.text = badge;
    // An empty badge hides the group, so a row used again does not keep the mark of its former
    // number.
    setShown(this.badgeGrp, badge);
    this.scoreLbl.text = `积分 ${score}`;
    this.rewardList.items = rewards;
  }
}
