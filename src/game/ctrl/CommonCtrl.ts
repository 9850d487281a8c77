/** Hears which features open, and redeems gift codes. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { CommonModel } from '../model/CommonModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.COMMON]: CommonCtrl;
  }
}

const { SC_SYSTEM_OPEN_LIST, SC_SYSTEM_OPEN_LIST_UPDATE, CS_GET_CODE_REWARD } = ServerConst.MESSAGE_ID;

export class CommonCtrl extends BaseCtrl<CommonModel> {
  override init(): void {
    this.initModel(CommonModel);
    const { socket } = GameGlobal;
    socket.addListener(SC_SYSTEM_OPEN_LIST, ({ ids }) => this.model.setOpenSystems(ids), this);
    socket.addListener(SC_SYSTEM_OPEN_LIST_UPDATE, ({ ids }) => this.model.addOpenedSystems(ids), this);
  }

  redeemGiftCode(code: string): void {
    GameGlobal.socket.send(CS_GET_CODE_REWARD, { code });
  }
}
