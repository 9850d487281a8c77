/** Looks after the pet. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
import { MaidModel } from '../model/MaidModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.MAID]: MaidCtrl;
  }
}

export class MaidCtrl extends BaseCtrl<MaidModel> {
  override init(): void {
    this.initModel(MaidModel);
  }
}
