/** The picture of a thing that is raised by many steps at once. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';

interface Picture {
  readonly icon: string;
  readonly quality: number;
}

export interface MagicItemShowRender extends Skin<'TrainedItemSkin'> {}
export class MagicItemShowRender extends ItemRenderer<Picture> {
  constructor() {
    super();
    this.skinName = 'TrainedItemSkin';
  }

  protected override onData(): void {
    const { icon, quality } = this.data;
    this.iconImg.source = icon;
    this.frameImg.source = UIUtil.qualityFrame(quality);
  }
}
