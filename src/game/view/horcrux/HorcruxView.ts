/** All horcruxes on the shelves of their suits. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { horcrux } from '#core/features';
import { listen } from '#core/news';
import { HorcruxSuitRenderer } from './HorcruxSuitRenderer.ts';

export interface HorcruxView extends Skin<'HorcruxSkin'> {}
export class HorcruxView extends BaseView {
  constructor() {
    super();
    this.skinName = 'HorcruxSkin';
    this.suitList.itemRenderer = HorcruxSuitRenderer;
    listen(this, { [MessageConst.HORCRUX_LIST_UPDATE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.suitList.items = horcrux().getSuitList();
  }
}
