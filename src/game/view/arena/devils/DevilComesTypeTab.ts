/** A side whose ranks can be looked at. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { sideName, sidePicture } from './devils.ts';

export interface SideTab {
  readonly type: number;
}

export interface DevilComesTypeTab extends Skin<'DevilSideTabSkin'> {}
export class DevilComesTypeTab extends ItemRenderer<SideTab> {
  constructor() {
    super();
    this.skinName = 'DevilSideTabSkin';
  }

  /**
   * Also reads whether the tab is selected: the picture of the chosen side is in colour, the
   * others are grey.
   */
  protected override onData(): void {
    this.sideImg.source = sidePicture(this.data.type);
    UIUtil.setGray(this.sideImg, !this.selected);
    this.nameLbl.text = sideName(this.data.type);
  }
}
