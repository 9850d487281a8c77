/** Something that can be melted into a golden piece. A tap chooses it or leaves it out. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { ForgeFeed } from '#game/model/hero/worn/WornState';

/** The page sees to it that what is chosen makes sense. */
export interface ForgeChoice extends ForgeFeed {
  isChosen: boolean;
  toggle(): void;
}

export interface HeroForgeEquipItemRender extends Skin<'ForgeItemSkin'> {}
export class HeroForgeEquipItemRender extends ItemRenderer<ForgeChoice> {
  constructor() {
    super();
    this.skinName = 'ForgeItemSkin';
    UIUtil.onTap(this, () => this.data.toggle());
  }

  protected override onData(): void {
    const { isChosen, quality, sysId } = this.data;
    this.frameImg.source = UIUtil.qualityFrame(quality);
    this.iconImg.source = UIUtil.itemIconPath(ConfigUtil.getItem(sysId)?.icon);
    this.chosenImg.visible = isChosen;
  }
}
