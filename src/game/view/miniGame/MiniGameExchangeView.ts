/** Where jade is exchanged for what a mini game is played with. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { keepFresh } from '#core/fresh';
import { MiniGameExchangeItem } from './MiniGameExchangeItem.ts';

/**
 * Fills a list with the exchange table of the mini games, one MiniGameExchangeItem to a row.
 * `refresh` runs at opening and is also handed to `keepFresh`, so the table is read anew each
 * time.
 */
export interface MiniGameExchangeView extends Skin<'MiniGameExchangeSkin'> {}
export class MiniGameExchangeView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MiniGameExchangeSkin';
    this.exchangeList.itemRenderer = MiniGameExchangeItem;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.exchangeList.items = miniGames().exchangeTable();
  }
}
