/** Would sell what an upgrade lacks. Nothing is for sale yet, so there is nothing to confirm. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';

export interface UpgradeBuyView extends Skin<'UpgradeBuySkin'> {}
export class UpgradeBuyView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UpgradeBuySkin';
    for (const button of [this.noBtn, this.closeBtn]) UIUtil.onTap(button, this.onMaskTap, this);
  }
}
