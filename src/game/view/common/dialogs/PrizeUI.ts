/** Shows what a chest or a rank may give. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import type { ItemLike } from '../cells/ItemCell.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';

export interface PrizeUI extends Skin<'PrizeSkin'> {}
export class PrizeUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrizeSkin';
    this.prizeList.itemRenderer = ItemIconRenderer;
  }

  /** New heroes are not to be covered. */
  override onOpen(prizes: readonly ItemLike[], title = ''): void {
    if (GameGlobal.viewer.getView('RECRUIT_GET_HERO_UI')) {
      this.close();
      return;
    }
    if (title) this.titleLbl.text = title;
    this.prizeList.items = prizes;
  }
}
