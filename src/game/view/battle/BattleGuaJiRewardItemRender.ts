/** One of the things that the heroes earn on their way, and how much of it in a minute. */
import { ItemRenderer } from '#engine';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { Util } from '../../../core/utils/Util.ts';

export type IdleRate = readonly [item: number, rate: string];

export interface BattleGuaJiRewardItemRender extends Skin<'IdleRateSkin'> {}
export class BattleGuaJiRewardItemRender extends ItemRenderer<IdleRate> {
  constructor() {
    super();
    this.skinName = 'IdleRateSkin';
    UIUtil.onTap(this.iconImg, this.onIconTap, this);
  }

  protected override onData(): void {
    const [item, rate] = this.data;
    const row = ConfigUtil.getRow('ITEM', item);
    if (!row) return;
    this.iconImg.source = UIUtil.itemIconPath(row.icon);
    this.rateText.text = rate;
  }

  private onIconTap(): void {
    Util.showItemInfo(this.data[0], true);
  }
}
