/** Builds and works in the home base. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { HouseModel } from '../model/HouseModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HOUSE]: HouseCtrl;
  }
}

export class HouseCtrl extends BaseCtrl<HouseModel> {
  override init(): void {
    this.initModel(HouseModel);
  }

  requestHouseInfo(): void {
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_ZHAN_ZHEN_REQUEST, {});
  }
}
