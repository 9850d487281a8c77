/** A level of the main building. */
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { gradePicture } from './BuildItem.ts';

/**
 * Fills one cell from a row of the main building's table. The quality number chooses the grade
 * picture and the colouring of both texts, and the row is the sole input, so the cell looks the
 * same whatever the player has reached.
 */
export interface MainPreviewItemRender extends Skin<'MainPreviewItemSkin'> {}
export class MainPreviewItemRender extends ItemRenderer<RowOf<'DONGFU_RENMAI_FIG'>> {
  constructor() {
    super();
    this.skinName = 'MainPreviewItemSkin';
  }

  protected override onData(): void {
    const { name, quality, unlockText } = this.data;
    this.gradeImage.source = gradePicture(quality);
    this.titleLabel.text = name;
    this.descLabel.text = unlockText;
    UIUtil.showQuality(this.titleLabel, quality);
    this.descLabel.color = UIUtil.qualityInk(quality);
  }
}
