/** Recruits heroes. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { RecruitModel } from '../model/RecruitModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.RECRUIT]: RecruitCtrl;
  }
}

const { CS_HERO_RECRUIT_INFO, SC_HERO_RECRUIT_INFO } = ServerConst.MESSAGE_ID;

export class RecruitCtrl extends BaseCtrl<RecruitModel> {
  override init(): void {
    this.initModel(RecruitModel);
    GameGlobal.socket.addListener(
      SC_HERO_RECRUIT_INFO,
      info => {
        this.model.applyInfo(info);
        GameGlobal.messager.dispatch(MessageConst.RECRUIT_UPDATE);
      },
      this,
    );
  }

  requestInfo(): void {
    GameGlobal.socket.send(CS_HERO_RECRUIT_INFO, {});
  }
}
