/** A level of a bond. A tap tells more about the bond. */
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { type Bond, runIcon } from './runHero.ts';

/**
 * Draws one level of a bond with frame, icon, name and description, all from the Bond in its data
 * without a config lookup. The tap passes on only the bondId, so the next window is about the bond
 * and not this level.
 */
export interface MeatPigeonHeroTramItemRender extends Skin<'RogueBondRowSkin'>, ItemRenderer<Bond> {}
export class MeatPigeonHeroTramItemRender extends ItemRenderer<Bond> {
  constructor() {
    super();
    this.skinName = 'RogueBondRowSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.show('MEAT_PIGEON_JB_INFO_VIEW', this.data.bondId));
  }

  protected override onData(): void {
    const { desc, icon, name, quality } = this.data;
    this.frameImg.source = UIUtil.qualityFrame(quality);
    this.iconImg.source = runIcon(icon);
    this.nameLbl.text = name;
    this.textLbl.elements = TextUtil.parseRichText(desc);
  }
}
