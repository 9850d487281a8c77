/** A kind of relic site that can be taken without a search, for its price. */

import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { relicPicture } from './relicTexts.ts';

/**
 * Draws one kind of relic site with its rewards and price, and takes it at a tap. The row sends
 * the choice itself and waits for the relic data, while the window around it listens for the
 * change of owner. Fresh data updates the button's barrier without filling the whole row again.
 */
export interface RelicTypeItem extends Skin<'RelicTypeItemSkin'>, ItemRenderer<RowOf<'GOLD_MINE_FIG'>> {}
export class RelicTypeItem extends ItemRenderer<RowOf<'GOLD_MINE_FIG'>> {
  constructor() {
    super();
    this.skinName = 'RelicTypeItemSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.chooseBtn, this.choose, this);
    keepFresh(this, this.showPrice);
  }

  protected override onData(): void {
    // A kind without a value counts as 0, which leads to the text for sites that can't be robbed.
    const { cost, id, name, rewards, value = 0 } = this.data;
    this.kindImg.source = relicPicture(Number(id));
    this.nameLbl.text = name;
    this.rewardList.items = rewards;
    // The cost is a single entry, so it is wrapped to make a list of one.
    this.costList.items = [cost];
    this.showPrice();
    this.valueLbl.text =
      value > 0 ? getText('CARBON_RELIC_STEAL_MAX', value) : getText('CARBON_RELIC_NO_STEAL');
  }

  private showPrice(): void {
    // A barrier to taking any relic site comes before the price. The cost is read from the row's
    // data inside the function, so it belongs to the kind shown then.
    showBarrier(this.chooseBtn, () => carbon().barrierToRelic() ?? barrierToSpend(this.data.cost));
  }

  private choose(): void {
    ask(this, {
      send: () => carbonCtrl().chooseRelicType(Number(this.data.id)),
      answer: ServerConst.MESSAGE_ID.SC_CARBON_RELIC_DATA,
      button: this.chooseBtn,
    });
  }
}
