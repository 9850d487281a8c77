/** Asks for the horcruxes and wakes them. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { HorcruxModel } from '../model/HorcruxModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HORCRUX]: HorcruxCtrl;
  }
}

export class HorcruxCtrl extends BaseCtrl<HorcruxModel> {
  override init(): void {
    this.initModel(HorcruxModel);
  }
}
