/** Jade for money, as in the window that sells nothing else. */
import { BaseActView } from '#core/base/BaseActView';
import { sellJade } from '../../recharge/sellJade.ts';

export interface FirstRechargeThreeView extends Skin<'FirstRechargeThreeSkin'> {}
export class FirstRechargeThreeView extends BaseActView {
  constructor() {
    super();
    this.skinName = 'FirstRechargeThreeSkin';
    sellJade(this);
  }
}
