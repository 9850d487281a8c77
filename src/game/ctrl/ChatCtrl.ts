/** Speaks with the server of chat, friends, mail and red envelopes. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { ChatModel } from '../model/ChatModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CHAT]: ChatCtrl;
  }
}

const { CS_CHAT, CS_REQUEST_CROSS_CHAT, CS_REQUEST_UNIVERSE_CHAT, CS_REQUEST_FRIEND_INFO } =
  ServerConst.MESSAGE_ID;
const { SC_GET_FRIEND_INFO, CS_ADD_FRIEND, CS_ADD_BLACKLIST, CS_REMOVE_BLACKLIST } = ServerConst.MESSAGE_ID;

export class ChatCtrl extends BaseCtrl<ChatModel> {
  override init(): void {
    this.initModel(ChatModel);
    GameGlobal.socket.addListener(
      SC_GET_FRIEND_INFO,
      ({ friends, blacklist }) => {
        Object.assign(this.model, { friends, blacklist });
        GameGlobal.messager.dispatch(MessageConst.FRIENDS_DATA_CHANGE);
      },
      this,
    );
  }

  /** On one line, whatever the player has typed. */
  sendChatLine(channel: number, content: string): void {
    GameGlobal.socket.send(CS_CHAT, { channel, type: 0, content: content.replaceAll('\n', ' ') });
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

  addFriends(ids: readonly number[]): void {
    GameGlobal.socket.send(CS_ADD_FRIEND, { ids: [...ids] });
  }

  /** The player reads nothing of them any more. */
  blockPlayer(id: number, name: string): void {
    GameGlobal.socket.send(CS_ADD_BLACKLIST, { id, name });
  }

  unblockPlayer(id: number): void {
    GameGlobal.socket.send(CS_REMOVE_BLACKLIST, { id });
  }
}
