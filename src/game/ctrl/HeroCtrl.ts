/** Hears of the player's heroes and trains them. */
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

export class HeroCtrl extends BaseCtrl<HeroModel> {
  override init(): void {
    this.initModel(HeroModel);
    GameGlobal.socket.addListener(
      ServerConst.MESSAGE_ID.SC_HERO_FIGHT_LIST,
      ({ heroes }) => {
        this.model.lineup = heroes;
        GameGlobal.messager.dispatch(MessageConst.OUT_FIGHT_HERO_LIST_CHANGE);
      },
      this,
    );
  }
}
