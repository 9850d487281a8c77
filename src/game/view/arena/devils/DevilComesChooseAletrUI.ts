/** Asks once more before the player joins a side. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { sidePicture } from './devils.ts';

export interface DevilComesChooseAletrUI extends Skin<'DevilComesChooseSkin'> {}
export class DevilComesChooseAletrUI extends BaseView {
  /**
   * Set anew at each opening, also to undefined, so a callback from an earlier question is never
   * run for a later one.
   */
  private onConfirm: (() => void) | undefined;

  constructor() {
    super();
    this.skinName = 'DevilComesChooseSkin';
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, () => {
      // The callback runs before this view closes. A no closes without touching it.
      this.onConfirm?.();
      this.close();
    });
  }

  override onOpen(text: string, side: number, onConfirm?: () => void): void {
    this.textLbl.text = text;
    this.sideImg.source = sidePicture(side);
    this.onConfirm = onConfirm;
  }
}
