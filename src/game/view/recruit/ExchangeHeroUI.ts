/** Heroes for the bonds that every draw brings. */
import { BaseView } from '#core/base/BaseView';
import { player, shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ToolUtil } from '#core/utils/ToolUtil';
import { SHOP } from '#data/const/shops';
import { ExchangeHeroItemRender } from './ExchangeHeroItemRender.ts';

/**
 * Shows the heroes on offer in the hero shop and the bonds the player owns. `refresh` does all the
 * drawing, on opening and through `keepFresh`; the cells handle the exchange.
 */
export interface ExchangeHeroUI extends Skin<'ExchangeHeroSkin'> {}
export class ExchangeHeroUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'ExchangeHeroSkin';
    this.heroScroller.heroList.itemRenderer = ExchangeHeroItemRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { heroList } = this.heroScroller;
    // Comes before `goodsByTab` is read, so that the list is drawn from the goods as this call
    // leaves them.
    shop().applyDayWindows();
    // The shop's number is one higher than its index here.
    heroList.items = shop().goodsByTab[SHOP.HERO - 1] ?? [];
    this.emptyGrp.visible = heroList.items.length === 0;
    this.bondLbl.text = ToolUtil.formatUnit(player().resource1012);
  }
}
