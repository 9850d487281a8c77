/** A feature that gives an item. */
import { ItemRenderer } from '#engine';
import type { FeatureId } from '../../../core/const/SystemConst.ts';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';

export interface GetItemRenderer extends Skin<'GetItemSkin'> {}
export class GetItemRenderer extends ItemRenderer<FeatureId> {
  constructor() {
    super();
    this.skinName = 'GetItemSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.close('ITEM_GETINFO_POP'));
  }

  protected override onData(): void {
    const row = ConfigUtil.getRow('SYSTEM_OPEN_FIG', this.data);
    this.iconImg.source = UIUtil.itemIconPath(row?.icon);
    this.nameLbl.text = row?.name ?? '';
  }
}
