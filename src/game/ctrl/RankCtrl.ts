/** Asks for the leaderboards. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { SystemConst } from '#core/const/SystemConst';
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
