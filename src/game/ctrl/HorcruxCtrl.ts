/** Asks for the horcruxes and wakes them. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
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
