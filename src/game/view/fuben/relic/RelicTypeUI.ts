/** The kinds of relic sites that can be taken at once. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { ifNew, listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { RelicTypeItem } from './RelicTypeItem.ts';
import { occupationsLine } from './relicTexts.ts';

/**
 * Lists the relic kinds from the configuration and the occupations in a line above. Each row does
 * its own choosing; the window just listens for CARBON_RELIC_OWNER_UPDATE and closes itself when
 * ifNew lets the message through, so no row has to close it.
 */
export interface RelicTypeUI extends Skin<'RelicTypeSkin'> {}
export class RelicTypeUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'RelicTypeSkin';
    this.kindList.itemRenderer = RelicTypeItem;
    listen(this, { [MessageConst.CARBON_RELIC_OWNER_UPDATE]: ifNew(() => this.close()) });
  }

  override onOpen(): void {
    this.occupyLbl.elements = occupationsLine();
    this.kindList.items = ConfigUtil.relicTypeList();
  }
}
