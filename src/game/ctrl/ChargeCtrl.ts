/** Takes payments to the host and hears what became of them. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
import { ChargeModel } from '../model/ChargeModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CHARGE]: ChargeCtrl;
  }
}

export class ChargeCtrl extends BaseCtrl<ChargeModel> {
  override init(): void {
    this.initModel(ChargeModel);
  }
}
