/** All horcruxes on the shelves of their suits. */
import { BaseView } from '#core/base/BaseView';
import { horcrux } from '#core/features';
import { keepFresh } from '#core/fresh';
import { HorcruxSuitRenderer } from './HorcruxSuitRenderer.ts';

export interface HorcruxView extends Skin<'HorcruxSkin'> {}
export class HorcruxView extends BaseView {
  constructor() {
    super();
    this.skinName = 'HorcruxSkin';
    this.suitList.itemRenderer = HorcruxSuitRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.suitList.items = horcrux().getSuitList();
  }
}
