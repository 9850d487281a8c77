/** One of the things that the heroes earn on their way, and how much of it in a minute. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';

export interface EarningRate {
  /** An item. */
  readonly icon: number;
  readonly des: string;
}

export interface GuajiInfoItemRender extends Skin<'GuajiInfoItemSkin'> {}
export class GuajiInfoItemRender extends ItemRenderer<EarningRate> {
  constructor() {
    super();
    this.skinName = 'GuajiInfoItemSkin';
    UIUtil.onTap(this.iconImg, () => Util.showItemInfo(this.data.icon));
  }

  protected override onData(): void {
    const { des, icon: item } = this.data;
    this.iconImg.source = UIUtil.iconById(item);
    this.nameLbl.text = ConfigUtil.getField('ITEM', item, 'name', '');
    this.rateLbl.text = des;
  }
}
