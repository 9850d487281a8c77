/** Builds and works in the home base. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { HouseModel } from '../model/HouseModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HOUSE]: HouseCtrl;
  }
}

export class HouseCtrl extends BaseCtrl<HouseModel> {
  override init(): void {
    this.initModel(HouseModel);
    GameGlobal.socket.addListener(
      ServerConst.MESSAGE_ID.SC_JULINGCHI_STEP_LISTDATA,
      ({ steps }) => {
        this.model.dailyHouseList = steps;
        player().checkDailyBuildNotice();
        GameGlobal.messager.dispatch(MessageConst.UPDATE_JULING_INFO);
      },
      this,
    );
    GameGlobal.socket.addListener(
      ServerConst.MESSAGE_ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO,
      ({ items }) => this.model.setReturns(items),
      this,
    );
  }

  /** The steps of the spirit gathering. */
  requestDailyHouseData(): void {
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_JULINGCHI_STEPINFO_REQUEST, {});
  }

  requestHouseInfo(): void {
    GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_ZHAN_ZHEN_REQUEST, {});
  }
}
