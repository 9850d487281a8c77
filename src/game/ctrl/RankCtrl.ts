/** Asks for the leaderboards. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { RankModel } from '../model/RankModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.RANK]: RankCtrl;
  }
}

export class RankCtrl extends BaseCtrl<RankModel> {
  override init(): void {
    this.initModel(RankModel);
  }
}
