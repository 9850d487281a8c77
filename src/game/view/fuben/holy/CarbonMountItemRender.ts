/** A head in the frame of its quality, with its level where that counts. */

import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { ItemRenderer } from '#engine';

/** In place of a level that does not count. */
export const NO_LEVEL = -1;

/** The head is a figure's id, or a picture. */
export type MountHead = readonly [icon: number | string, level: number, quality: number];

export interface CarbonMountItemRender extends Skin<'HolyHeadSkin'>, ItemRenderer<MountHead> {}
export class CarbonMountItemRender extends ItemRenderer<MountHead> {
  constructor() {
    super();
    this.skinName = 'HolyHeadSkin';
  }

  protected override onData(): void {
    const [icon, level, quality] = this.data;
    this.headImg.source = typeof icon === 'string' ? icon : ArtConst.ICON + icon + ArtConst.IMAGE;
    this.frameImg.source = UIUtil.qualityValue4(quality);
    setShown(this.levelGrp, level !== NO_LEVEL);
    this.levelGrp.levelLbl.text = `${level}级`;
  }
}
