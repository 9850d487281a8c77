/** A pearl that feeds a fountain, and how many of it the player has. */
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';

export interface PetPearlRenderer extends Skin<'PetPearlSkin'> {}
export class PetPearlRenderer extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'PetPearlSkin';
    UIUtil.onTap(this, () => Util.showItemInfo(this.data));
  }

  protected override onData(): void {
    this.iconImg.source = UIUtil.itemIconPath(ConfigUtil.getItem(this.data)?.icon);
    this.countLbl.text = `拥有 ${Util.formatDecimalUnits(items().getItemCount(this.data))}`;
  }
}
