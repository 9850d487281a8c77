/** One of the figures that the player can take on. */
import { player } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';

export interface FigureEntry {
  /** 0 for the figure with which the player began. */
  id: number;
  isuse: number;
  isHave: 1;
  get: string;
  quality: number;
  name: string;
}

export interface PersonalHeroAniChooseItemRender extends Skin<'PersonalHeroAniChooseItemSkin'> {}
export class PersonalHeroAniChooseItemRender extends ItemRenderer<FigureEntry> {
  constructor() {
    super();
    this.skinName = 'PersonalHeroAniChooseItemSkin';
  }

  protected override onData(): void {
    const { id, isHave, isuse, quality } = this.data;
    const { figureClass, figureKind } = player();
    this.headImg.source = UIUtil.headIconPath(id, figureKind, figureClass);
    this.frameImg.source = UIUtil.qualityFrame(quality);
    this.lockImg.visible = isHave !== 1;
    this.useGrp.visible = isuse === 1;
  }
}
