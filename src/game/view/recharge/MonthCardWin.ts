/** The month card and the one for life. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities } from '#core/features';
import { listen } from '#core/news';
import { MonthCardItemRenderer } from './MonthCardItemRenderer.ts';

export interface MonthCardWin extends Skin<'MonthCardSkin'> {}
export class MonthCardWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'MonthCardSkin';
    this.cardList.itemRenderer = MonthCardItemRenderer;
    listen(this, { [MessageConst.MONTH_CARD_UPDATE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.cardList.items = activities().monthCard.getCards();
  }
}
