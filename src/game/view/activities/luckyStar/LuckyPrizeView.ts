/** All that the player's numbers have brought. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activityCtrl } from '#core/features';
import { listen } from '#core/news';
import type { Reply } from '#game/model/Reply';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

/**
 * Asks for the prizes on each opening and fills the list when the reply arrives; until then it
 * shows what it held before. Nothing is kept here beyond the list itself.
 */
export interface LuckyPrizeView extends Skin<'LuckyPrizeSkin'> {}
export class LuckyPrizeView extends BaseView {
  constructor() {
    super();
    this.skinName = 'LuckyPrizeSkin';
    this.prizeList.itemRenderer = ItemIconRenderer;
    // Set up in the constructor, so it is in place before `onOpen` sends the request.
    listen(this, { [MessageConst.GET_PROTOCOL_MYINFO]: this.onPrizeReply });
  }

  override onOpen(): void {
    activityCtrl().requestLuckyPrizes();
  }

  private onPrizeReply({ items }: Reply<'SC_PROTOCOLS_MYINFODATA'>): void {
    this.prizeList.items = items;
    this.emptyGrp.visible = items.length === 0;
  }
}
