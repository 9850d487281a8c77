/** A feature in the preview: what it is called, and when it opens. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { FeaturePreview } from '#game/model/FeatureModel';

/** From the corner of the card: top and right. */
const DOT = [4, 4] as const;

export interface FeatureItemRenderer extends Skin<'FeatureItemSkin'> {}
export class FeatureItemRenderer extends ItemRenderer<FeaturePreview> {
  constructor() {
    super();
    this.skinName = 'FeatureItemSkin';
  }

  protected override onData(): void {
    const { condition, icon, isClaimed, isOpen, name } = this.data;
    this.iconImg.source = UIUtil.itemIconPath(icon);
    this.lockImg.visible = !isOpen;
    this.claimedGrp.visible = isClaimed;
    this.nameLbl.text = name;
    this.conditionLbl.text = condition;
    UIUtil.setRedDot(this, isOpen && !isClaimed, ...DOT);
  }
}
