/** Hears of the player's own role, and opens the main screen when all of its data have come. */
import type { Replies } from '#data/messages/Messages';
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import { PlayerConst } from '../../core/const/PlayerConst.ts';
import { SceneConst } from '../../core/const/SceneConst.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { Util } from '../../core/utils/Util.ts';
import { PlayerModel } from '../model/PlayerModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.PLAYER]: PlayerCtrl;
  }
}

const { SC_PLAYER_BASE_DATA, SC_PLAYER_BASE_DATA_END, CS_ENTER_GAME_SUCCESS } = ServerConst.MESSAGE_ID;
const { SC_PLAYER_ATTR, SC_STR_PLAYER_ATTR, SC_PLAYER_LEVEL_UP } = ServerConst.MESSAGE_ID;
const { CS_GET_SHARE_REWARD } = ServerConst.MESSAGE_ID;
const { PRO_PLAYER_LEV, PRO_PLAYER_SHARE_REWARD } = PlayerConst.PROPERTY;

export class PlayerCtrl extends BaseCtrl<PlayerModel> {
  override init(): void {
    this.initModel(PlayerModel);
    const { socket } = GameGlobal;
    socket.addListener(SC_PLAYER_BASE_DATA, this.model.fillFromRoleInfo, this.model);
    socket.addListener(SC_PLAYER_BASE_DATA_END, this.onLoginDone, this);
    socket.addListener(SC_PLAYER_ATTR, this.onAttributeChanges, this);
    socket.addListener(SC_STR_PLAYER_ATTR, this.onTextChanges, this);
    socket.addListener(SC_PLAYER_LEVEL_UP, this.onLevelUp, this);
  }

  claimShareReward(): void {
    GameGlobal.socket.send(CS_GET_SHARE_REWARD, { reward_id: 0 });
  }

  /** Also after every reconnect. */
  private onLoginDone(): void {
    GameGlobal.socket.send(CS_ENTER_GAME_SUCCESS, {});
    GameGlobal.callSdk('loginComplete', this.model.buildRoleReport());
    GameGlobal.director.run(SceneConst.SCENE_ID.MAIN);
    const game = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.GAME);
    Object.assign(game, { inGame: true, reconnectOnLoss: true });
  }

  private onAttributeChanges({ changes }: Replies[typeof SC_PLAYER_ATTR]): void {
    const values = this.model as unknown as Record<string, number>;
    for (const { id, value } of changes) {
      const field = Util.propertyField(id);
      if (!field) continue;
      const change = value - (values[field] ?? 0);
      values[field] = value;
      GameGlobal.messager.dispatch(MessageConst.PLAYER_DATA_CHANGE, id, change);
    }
  }

  private onTextChanges({ changes }: Replies[typeof SC_STR_PLAYER_ATTR]): void {
    for (const { id, value } of changes) {
      if (id !== PRO_PLAYER_SHARE_REWARD) continue;
      this.model.shareClaimTime = Number(value) * 1000;
      GameGlobal.messager.dispatch(MessageConst.SHARE_DATA_CHANGE);
    }
  }

  private onLevelUp({ level, maxExp }: Replies[typeof SC_PLAYER_LEVEL_UP]): void {
    Object.assign(this.model, { level, maxExp });
    GameGlobal.messager.dispatch(MessageConst.PLAYER_DATA_CHANGE, PRO_PLAYER_LEV);
    GameGlobal.messager.dispatch(MessageConst.PLAYER_LEVEL_CHANGE);
  }
}
