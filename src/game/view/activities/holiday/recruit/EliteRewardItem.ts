/** The first thing that so many draws bring, on a bar of points. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countText } from '#game/view/common/cells/amounts';
import { ItemCell, pairOf } from '#game/view/common/cells/ItemCell';
import type { RewardBox } from '#game/view/common/cells/RewardBoxItemRenderer';

/**
 * Draws the first reward of a box with its amount and label, and lets it glow while it can be
 * claimed. `isReady` rules both the glow and the tap, which claims the box or else shows the
 * item's details.
 */
export interface EliteRewardItem extends Skin<'EliteRewardSkin'> {}
export class EliteRewardItem extends ItemCell<RewardBox> {
  constructor() {
    super();
    this.skinName = 'EliteRewardSkin';
    UIUtil.onTap(this.frameImg, this.takeOrTell, this);
  }

  protected override onData(): void {
    const { name = '', reward } = this.data;
    const [id, count] = pairOf(reward[0]);
    this.drawItem(id, { amount: countText(count) });
    this.needLbl.text = name;
    this.glowImg.visible = this.isReady;
    // The cell may get new data while it glows, so the old effect ends before another starts.
    Util.stopEffect(this.glowImg);
    if (this.isReady) Util.glowEffect(this.glowImg, true);
  }

  /**
   * Ends the glow with the cell, since no further `onData` may come to do it.
   */
  protected override onExit(): void {
    Util.stopEffect(this.glowImg);
  }

  private get isReady(): boolean {
    return this.data.canget && !this.data.hadget;
  }

  private takeOrTell(): void {
    if (this.isReady) this.data.callback?.();
    else this.showInfo();
  }
}
