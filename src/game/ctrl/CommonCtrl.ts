/** Hears which features open, and offers small services that belong to no feature. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { CommonModel } from '../model/CommonModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.COMMON]: CommonCtrl;
  }
}

const { SC_SYSTEM_OPEN_LIST, SC_SYSTEM_OPEN_LIST_UPDATE, SC_STRATEGY_INFO, SC_VERSION_TRAILER } =
  ServerConst.MESSAGE_ID;
const { CS_GET_CODE_REWARD, CS_REQUEST_RENAME } = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class CommonCtrl extends BaseCtrl<CommonModel> {
  onOpenSystems = this.keep(SC_SYSTEM_OPEN_LIST, ({ ids }) => this.model.setOpenSystems(ids));
  onSystemsOpened = this.keep(SC_SYSTEM_OPEN_LIST_UPDATE, ({ ids }) => this.model.addOpenedSystems(ids));
  onStrategyList = this.keep(
    SC_STRATEGY_INFO,
    reply => this.model.strategies.update(reply),
    M.STRATEGY_DATA_CHANGE,
  );
  onStrategyFlag = this.keep(
    SC_VERSION_TRAILER,
    reply => this.model.strategies.setFlag(reply),
    M.DRAW_VERSION_REWARD,
  );

  override init(): void {
    this.initModel(CommonModel);
  }

  redeemGiftCode(code: string): void {
    GameGlobal.socket.send(CS_GET_CODE_REWARD, { code });
  }

  renameRole(name: string): void {
    GameGlobal.socket.send(CS_REQUEST_RENAME, { name });
  }

  /** For another account. */
  logoutAndRestart(): void {
    GameGlobal.callSdk('logout');
    GameGlobal.platform.restart();
  }
}
