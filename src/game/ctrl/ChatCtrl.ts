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
const { SC_GET_MAIL_LIST, SC_MAIL_LIST_UPDATE, SC_MAIL_LIST_DELETE, SC_MIAL_RECEIVE } =
  ServerConst.MESSAGE_ID;
const { CS_MAIL_READ, CS_RECEIVE_MAIL_AWARD, CS_DELATEALL_MAIL } = ServerConst.MESSAGE_ID;
const { SC_GET_FRIEND_INFO, CS_ADD_FRIEND, CS_ADD_BLACKLIST, CS_REMOVE_BLACKLIST } = ServerConst.MESSAGE_ID;

const NEW_MAIL = '收到新的邮件';

export class ChatCtrl extends BaseCtrl<ChatModel> {
  override init(): void {
    this.initModel(ChatModel);
    GameGlobal.socket.addListener(
      SC_GET_FRIEND_INFO,
      ({ friends, blacklist }) => {
        this.model.friends = friends;
        this.model.blacklist = blacklist;
        GameGlobal.messager.dispatch(MessageConst.FRIENDS_DATA_CHANGE);
      },
      this,
    );
    this.listenToMail();
  }

  private listenToMail(): void {
    const { messager, socket, tips } = GameGlobal;
    const changed = () => messager.dispatch(MessageConst.MAIL_LIST_CHANGE);
    socket.addListener(
      SC_GET_MAIL_LIST,
      ({ mails }) => {
        this.model.mails = mails;
        changed();
      },
      this,
    );
    socket.addListener(
      SC_MAIL_LIST_UPDATE,
      ({ changes }) => {
        this.model.updateMailStates(changes);
        changed();
      },
      this,
    );
    socket.addListener(
      SC_MAIL_LIST_DELETE,
      ({ ids }) => {
        this.model.dropMails(ids);
        changed();
      },
      this,
    );
    socket.addListener(
      SC_MIAL_RECEIVE,
      ({ mail }) => {
        this.model.addMail(mail);
        changed();
        tips.tip(NEW_MAIL);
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

  readMails(mailId: number[]): void {
    GameGlobal.socket.send(CS_MAIL_READ, { mailId });
  }

  claimMailAttachments(mailIdList: number[]): void {
    GameGlobal.socket.send(CS_RECEIVE_MAIL_AWARD, { mailIdList });
  }

  /** Those that are done with. */
  deleteReadMails(): void {
    GameGlobal.socket.send(CS_DELATEALL_MAIL, {});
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
