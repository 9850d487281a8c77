/** Heroes for the bonds that every draw brings. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { player, shop } from '#core/features';
import { listen } from '#core/news';
import { ToolUtil } from '#core/utils/ToolUtil';
import { SHOP } from '#data/const/shops';
import { ExchangeHeroItemRender } from './ExchangeHeroItemRender.ts';

export interface ExchangeHeroUI extends Skin<'ExchangeHeroSkin'> {}
export class ExchangeHeroUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'ExchangeHeroSkin';
    this.heroScroller.heroList.itemRenderer = ExchangeHeroItemRender;
    listen(this, {
      [MessageConst.RECRUIT_HERO_INTEGRAL_CHANGE]: this.refresh,
      [MessageConst.SHOP_BUY_LIST_CHANG]: this.refresh,
    });
  }

  override onOpen(): void {
    shop().applyDayWindows();
    this.refresh();
  }

  private refresh(): void {
    const { heroScroller } = this;
    const { heroList } = heroScroller;
    const place = heroList.scrollY;
    heroScroller.stop();
    heroList.items = [...(shop().goodsByTab[SHOP.HERO - 1] ?? [])];
    heroList.scrollY = place;
    this.emptyGrp.visible = heroList.items.length === 0;
    this.bondLbl.text = ToolUtil.formatUnit(player().resource1012);
  }
}
