/** A hero of the run that can be sold: a tap ticks it, a long press tells more. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import { onTapOrHold } from '#game/view/common/parts/onTapOrHold';
import { MeatPigeonHeroItemRender } from '../heroes/MeatPigeonHeroItemRender.ts';
import type { RunHero } from '../heroes/runHero.ts';

/**
 * Shows a hero with its selling price and a tick. The cell never writes isTicked itself: it tells
 * the wanted value, the shop view sets it on the entry at that index, and the cell then reads it
 * back. For this the list must hold the view's own entry objects, and the listener must have run
 * by the time tell returns.
 */
export interface SellableHero {
  readonly id: number;
  readonly data: RunHero;
  /** It stands in the line-up. */
  readonly isSz: boolean;
  /** It is to be sold. */
  isTicked: boolean;
}

export interface MeatPigeonShopSellItemRender extends Skin<'RogueSellSkin'>, ItemRenderer<SellableHero> {}
export class MeatPigeonShopSellItemRender extends ItemRenderer<SellableHero> {
  constructor() {
    super();
    this.skinName = 'RogueSellSkin';
    this.heroList.itemRenderer = MeatPigeonHeroItemRender;
    onTapOrHold(
      this,
      () => this.toggle(),
      () => GameGlobal.viewer.show('MEAT_PIGEON_HERO_INFO_VIEW', this.data.id, true),
    );
  }

  protected override onData(): void {
    const { data, id, isSz, isTicked } = this.data;
    // The price is a pair, the item first and its amount second.
    const [item, price] = data.sellPrice;
    this.heroList.items = [id];
    setShown(this.lineupGrp, isSz);
    this.coinImg.source = UIUtil.iconById(item);
    this.priceLbl.text = String(price);
    this.chosenImg.visible = isTicked;
  }

  private toggle(): void {
    const { id, isSz, isTicked } = this.data;
    // The index goes along because several copies of a hero share one id, which could not tell
    // them apart.
    tell(MessageConst.MEAT_SHOP_SELL_UPDATE, id, isSz, !isTicked, this.itemIndex);
    this.chosenImg.visible = this.data.isTicked;
  }
}
