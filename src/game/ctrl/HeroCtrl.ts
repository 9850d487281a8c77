/** Hears of the player's heroes and looks, and trains and dresses them. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { HeroModel } from '../model/HeroModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.HERO]: HeroCtrl;
  }
}

const { SC_HERO_FIGHT_LIST, SC_HERO_DECORATE_UPDATE, CS_HERO_DECORATE_MOUNT, SC_HERO_STAGE_INFO_CHANGE } =
  ServerConst.MESSAGE_ID;

export class HeroCtrl extends BaseCtrl<HeroModel> {
  override init(): void {
    this.initModel(HeroModel);
    const { messager, socket } = GameGlobal;
    socket.addListener(
      SC_HERO_FIGHT_LIST,
      lineup => {
        this.model.setLineup(lineup);
        messager.dispatch(MessageConst.OUT_FIGHT_HERO_LIST_CHANGE);
      },
      this,
    );
    socket.addListener(
      SC_HERO_DECORATE_UPDATE,
      state => {
        this.model.setLookState(state);
        messager.dispatch(MessageConst.HEAD_CHANGE);
        messager.dispatch(MessageConst.HERO_GH_UPDATE);
      },
      this,
    );
    socket.addListener(
      SC_HERO_STAGE_INFO_CHANGE,
      state => {
        this.model.setTotems(state);
        messager.dispatch(MessageConst.HERO_STAGE_INFO_CHANGE);
        messager.dispatch(MessageConst.HERO_CHECK_SHINE);
      },
      this,
    );
  }

  /** Puts on a look that the player has. */
  sendChooseLook(id: number): void {
    GameGlobal.socket.send(CS_HERO_DECORATE_MOUNT, { id });
  }
}
