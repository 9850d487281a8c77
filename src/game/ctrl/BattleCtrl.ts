/** Starts battles, and brings back what they have interrupted. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import type { ViewId } from '../../core/const/ViewConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { BattleModel } from '../model/BattleModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.BATTLE]: BattleCtrl;
  }
}

export class BattleCtrl extends BaseCtrl<BattleModel> {
  /** Windows that come back after the battle. */
  reopenWindows: readonly ViewId[] | null = null;

  override init(): void {
    this.initModel(BattleModel);
  }

  flushReopenWindows(): void {
    if (this.reopenWindows) GameGlobal.messager.dispatch(MessageConst.RETURN_MODULE);
    this.reopenWindows = null;
  }
}
