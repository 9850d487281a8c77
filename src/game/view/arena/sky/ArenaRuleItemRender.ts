/** A military rank and what it is worth at the end of a season. */
import { ItemRenderer } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { militaryRow, militarySign } from './militaryRank.ts';

export interface ArenaRuleItemRender extends Skin<'ArenaRuleItemSkin'>, ItemRenderer<number> {}
export class ArenaRuleItemRender extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'ArenaRuleItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  protected override onData(): void {
    const row = militaryRow(this.data);
    this.signImg.source = militarySign(this.data);
    this.nameLbl.text = row?.name ?? '';
    this.rewardList.items = row?.rewards ?? [];
  }
}
