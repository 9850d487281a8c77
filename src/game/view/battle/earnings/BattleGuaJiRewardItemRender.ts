/** One of the things that the heroes earn on their way, and how much of it in a minute. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';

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
