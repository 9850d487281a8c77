/** The books that the player has, to choose the next one for a relic. */
import { MessageConst } from '#core/const/MessageConst';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { tell } from '#core/news';
import type { DemonBookEntry } from '#game/model/hero/companions/relics';
import { PickView } from '#game/view/common/bases/PickView';
import { DemonBookItemRenderer } from './DemonBookItemRenderer.ts';

/**
 * Offers the free books and keeps the picked one in `heroes()`, where the relic's page reads it.
 * Opening and fresh data both lead to `refresh`, which offers the list anew with `choose` as the
 * handler.
 */
export class DemonWeaponPopView extends PickView<DemonBookEntry> {
  constructor() {
    super('BookSelectSkin', DemonBookItemRenderer);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.offer(heroes().getFreeDemonWeapons(), this.choose, this);
  }

  private choose(book: DemonBookEntry): void {
    // Stored before the news goes out, so that listeners already find the new choice.
    heroes().selectedDemonBook = book;
    tell(MessageConst.DEMON_WEAPON_UPDATE_INFO);
  }
}
