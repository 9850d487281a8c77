/** A feature that gives an item. */

import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { FeatureId } from '#data/const/SystemConst';
import { ItemRenderer } from '#engine';

export interface GetItemRenderer extends Skin<'GetItemSkin'> {}
export class GetItemRenderer extends ItemRenderer<FeatureId> {
  constructor() {
    super();
    this.skinName = 'GetItemSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.close('ITEM_GETINFO_POP'));
  }

  /**
   * The record is a feature's id, and its row in the table gives picture and name. An id without a
   * row leaves the name empty instead of keeping that of the cell's former record.
   */
  protected override onData(): void {
    const row = ConfigUtil.getRow('SYSTEM_OPEN_FIG', this.data);
    this.iconImg.source = UIUtil.itemIconPath(row?.icon);
    this.nameLbl.text = row?.name ?? '';
  }
}
