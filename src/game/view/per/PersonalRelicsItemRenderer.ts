/** A relic in a profile: it looks like what it is made of. */
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import { showGrowth } from './showStars.ts';

/**
 * Draws a relic with the name, icon and quality of the first item in its cost, adds its stars and
 * level, and opens its own window on a tap on the frame.
 */
export interface PersonalRelicsItemRenderer extends Skin<'PersonalRelicsItemSkin'> {}
export class PersonalRelicsItemRenderer extends ItemRenderer<DemonWeaponData | null> {
  constructor() {
    super();
    this.skinName = 'PersonalRelicsItemSkin';
    UIUtil.onTap(this.frameImg, this.showRelic, this);
  }

  protected override onData(): void {
    // A missing relic, row or cost all lead to an empty list, so price is undefined and the cell
    // is left without frame and name.
    const [price] = (this.data && ConfigUtil.getRow('DEMON_WEAPON_LIST_FIG', this.data.id)?.cost) ?? [];
    const item = price && ConfigUtil.getItem(price[0]);
    this.frameImg.source = item ? UIUtil.qualityFrame(item.quality) : '';
    this.iconImg.source = UIUtil.itemIconPath(item?.icon);
    this.nameLbl.text = item?.name ?? '';
    showGrowth(this, this.data?.star, this.data?.level);
  }

  private showRelic(): void {
    // A cell without a relic still takes taps, but they open nothing.
    if (this.data) GameGlobal.viewer.open('RELICS_INFO_VIEW', this.data);
  }
}
