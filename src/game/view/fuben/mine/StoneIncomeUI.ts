/** What the player's station of the mine has given. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbonCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

/**
 * Lists the income it is opened with and lets the player claim it. The tap only sends the request;
 * the window closes when the news arrives that the income has been received.
 */
export interface StoneIncomeUI extends Skin<'StoneIncomeSkin'> {}
export class StoneIncomeUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'StoneIncomeSkin';
    this.incomeList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.claimBtn, this.claim, this);
    listen(this, { [MessageConst.CAMPAIGN_CITY_INCOME_GETTED]: () => this.close() });
  }

  override onOpen(income: readonly ItemCount[]): void {
    this.incomeList.items = income;
  }

  private claim(): void {
    // Ties the request to the message that answers it and to the button that was tapped.
    ask(this, {
      send: () => carbonCtrl().claimMineIncome(),
      answer: ServerConst.MESSAGE_ID.SC_CARBON_STONE_REWARD,
      button: this.claimBtn,
    });
  }
}
