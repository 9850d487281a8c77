/** Whom a super VIP can turn to: a tap copies it. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';

export interface VipContact {
  readonly name: string;
  readonly value: string;
  /** Others only learn that there is somebody. */
  readonly isOpen: boolean;
}

export interface SuperVipItemRenderer extends Skin<'SuperVipItemSkin'> {}
export class SuperVipItemRenderer extends ItemRenderer<VipContact> {
  constructor() {
    super();
    this.skinName = 'SuperVipItemSkin';
    UIUtil.onTap(this.copyBtn, () => Util.copyText(this.data.value));
  }

  protected override onData(): void {
    const { isOpen, name, value } = this.data;
    this.nameLbl.text = name;
    this.valueLbl.text = value;
    setShown(this.copyBtn, isOpen);
  }
}
