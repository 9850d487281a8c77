/** Where jade is exchanged for what a mini game is played with. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { listen } from '#core/news';
import { MiniGameExchangeItem } from './MiniGameExchangeItem.ts';

export interface MiniGameExchangeView extends Skin<'MiniGameExchangeSkin'> {}
export class MiniGameExchangeView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MiniGameExchangeSkin';
    this.exchangeList.itemRenderer = MiniGameExchangeItem;
    listen(this, { [MessageConst.MINI_GAME_ITEM_CHANGE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.exchangeList.items = miniGames().exchangeTable();
  }
}
