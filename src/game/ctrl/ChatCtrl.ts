/** Speaks with the server of chat, friends, mail and red envelopes. */
import { BaseCtrl } from '../../core/base/BaseCtrl.ts';
import { ServerConst } from '../../core/const/ServerConst.ts';
import type { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { ChatModel } from '../model/ChatModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CHAT]: ChatCtrl;
  }
}

const { CS_REQUEST_CROSS_CHAT, CS_REQUEST_UNIVERSE_CHAT, CS_REQUEST_FRIEND_INFO } = ServerConst.MESSAGE_ID;

export class ChatCtrl extends BaseCtrl<ChatModel> {
  override init(): void {
    this.initModel(ChatModel);
  }

  /** What was said across the servers before the player came. */
  requestEntryStateA(): void {
    GameGlobal.socket.send(CS_REQUEST_CROSS_CHAT, {});
  }

  /** The same of the universe. */
  requestEntryStateB(): void {
    GameGlobal.socket.send(CS_REQUEST_UNIVERSE_CHAT, {});
  }

  requestFriendInfo(): void {
    GameGlobal.socket.send(CS_REQUEST_FRIEND_INFO, {});
  }
}
