/** The month card and the one for life. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { keepFresh } from '#core/fresh';
import { MonthCardItemRenderer } from './MonthCardItemRenderer.ts';

/**
 * Lists the month cards, one `MonthCardItemRenderer` for each. `refresh` hands the list the cards
 * from the activity model, on opening and whenever `keepFresh` calls for it; buying and claiming
 * happen inside the cells.
 */
export interface MonthCardWin extends Skin<'MonthCardSkin'> {}
export class MonthCardWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'MonthCardSkin';
    this.cardList.itemRenderer = MonthCardItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.cardList.items = activities().monthCard.getCards();
  }
}
