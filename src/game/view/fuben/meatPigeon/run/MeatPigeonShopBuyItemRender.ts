/** A hero on sale for the run. */

import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { Reply } from '#game/model/Reply';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { MeatPigeonHeroItemRender } from '../heroes/MeatPigeonHeroItemRender.ts';
import { runHeroRow } from '../heroes/runHero.ts';

/**
 * Draws one hero on sale with its price, and swaps price and button for a note once the hero is
 * bought or has all its stars. A tap on the hero opens its window, a tap on the button sends the
 * purchase. The cell doesn't mark itself as bought; that shows when the shop fills the list again.
 */
type RogueShopGood = Reply<'SC_MEAT_PIGEON_SHOP_OP'>['goods'][number] & {
  readonly locked: number;
  /** The run has the hero with all its stars. */
  readonly maxed: boolean;
};

export interface MeatPigeonShopBuyItemRender extends Skin<'RogueGoodSkin'>, ItemRenderer<RogueShopGood> {}
export class MeatPigeonShopBuyItemRender extends ItemRenderer<RogueShopGood> {
  constructor() {
    super();
    this.skinName = 'RogueGoodSkin';
    this.heroList.itemRenderer = MeatPigeonHeroItemRender;
    this.priceList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.heroList, () => GameGlobal.viewer.show('MEAT_PIGEON_HERO_INFO_VIEW', this.data.hero));
    UIUtil.onTap(this.buyBtn, this.onBuyTap, this);
  }

  protected override onData(): void {
    const { bought, hero, locked, maxed } = this.data;
    const row = runHeroRow(hero);
    // A hero without a config row has no price to show, so the cell is left as it was.
    if (!row) return;
    const isGone = maxed || bought === 1;
    this.heroList.items = [hero];
    this.priceList.items = [row.buyPrice];
    setShown(this.priceList, !isGone);
    setShown(this.buyBtn, !isGone);
    showBarrier(this.buyBtn, () => barrierToSpend(row.buyPrice));
    // The lock belongs to the whole shop, as the view copies one value into each good. A locked
    // good keeps its button, greyed and without touch.
    this.buyBtn.touchable = locked !== 1;
    UIUtil.setGray(this.buyBtn, locked === 1);
    setShown(this.goneGrp, isGone);
    this.goneGrp.goneLbl.text = maxed ? '已满星' : getText('RECRUITED');
    // Any version of the hero that the run owns counts here, not just the one on sale.
    setShown(this.ownGrp, !bought && carbon().ownVersionOf(hero) !== undefined);
  }

  private onBuyTap(): void {
    // The request counts goods from 1, so the first cell, with index 0, sends 1.
    carbonCtrl().sendRogueShopOp(CarbonConst.RUN_SHOP_ACT.BUY, this.itemIndex + 1);
  }
}
