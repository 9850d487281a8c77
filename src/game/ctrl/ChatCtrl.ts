/** Speaks with the server of chat, friends, mail and red envelopes. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { tell } from '#core/news';
import { TextUtil } from '#core/utils/TextUtil';
import { AudioConst } from '#data/const/AudioConst';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { clock } from '#engine';
import { ChatModel } from '../model/ChatModel.ts';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.CHAT]: ChatCtrl;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

const NEW_MAIL = '收到新邮件';
/** What somebody has answered who was asked to be a friend. */
const ANSWER = 1;
const [ACCEPTED_TEXT, REFUSED_TEXT] = [387, 388];
/** Milliseconds after which a question counts as lost. */
const PATIENCE = 3000;

export class ChatCtrl extends BaseCtrl<ChatModel> {
  private askedForFriendsAt = Number.NEGATIVE_INFINITY;

  updateFriend = this.keep(
    ID.SC_UPDATE_FRIEND_INFO,
    reply => this.model.updateFriend(reply),
    M.FRIENDS_APPLY_CHANGE,
  );
  dropFriend = this.keep(ID.SC_UPDATE_FRIEND, reply => this.model.dropFriend(reply), M.FRIENDS_APPLY_CHANGE);
  setSearchResults = this.keep(
    ID.SC_FIND_FRIEND_REPLY,
    reply => this.model.setSearchResults(reply),
    M.FRIENDS_FIND_DATA_CHANGE,
  );
  setRecommendations = this.keep(
    ID.SC_RESPON_RECOMMEND_FRIEND,
    reply => this.model.setRecommendations(reply),
    M.FRIENDS_RECOMMAND_DATA_CHANGE,
  );
  dropApplications = this.keep(
    ID.SC_ADD_FRIEND_APPLY_RESPONSE,
    reply => this.model.dropApplications(reply),
    M.FRIENDS_REQUEST_DATA_CHANGE,
  );
  onMailList = this.keep(ID.SC_GET_MAIL_LIST, reply => this.model.setMails(reply), M.MAIL_LIST_CHANGE);
  updateMailStates = this.keep(
    ID.SC_MAIL_LIST_UPDATE,
    reply => this.model.updateMailStates(reply),
    M.MAIL_LIST_CHANGE,
  );
  dropMails = this.keep(ID.SC_MAIL_LIST_DELETE, reply => this.model.dropMails(reply), M.MAIL_LIST_CHANGE);
  addApplication = this.keep(
    ID.SC_NOTIFY_ADD_FRIEND,
    reply => this.model.addApplication(reply),
    M.FRIENDS_REQUEST_DATA_CHANGE,
  );
  setRedEnvelopes = this.keep(
    ID.SC_REDBAG_LIST,
    reply => this.model.setRedEnvelopes(reply),
    M.REDBAG_DATA_CHANGE,
  );

  override init(): void {
    this.initModel(ChatModel);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_GET_FRIEND_INFO, this.onSocialSnapshot, this);
    for (const lines of [ID.SC_CHAT_DATA, ID.SC_RECEIVE_CROSS_CHAT, ID.SC_RECEIVE_UNIVERSE_CHAT] as const)
      socket.addListener(lines, this.onChatLines, this);
    socket.addListener(ID.SC_CHAT_ITEM_DATA, this.addChatLine, this);
    socket.addListener(ID.SC_NOTIFY_FRIEND_REPLY, this.onFriendResult, this);
    socket.addListener(ID.SC_RECEIVE_FRIEND_MESSAGE, this.onPrivateLineNotice, this);
    socket.addListener(ID.SC_MIAL_RECEIVE, this.addMail, this);
    socket.addListener(ID.SC_RED_SNATCH_REDBAG, this.onRedEnvelopeGrabbed, this);
    socket.addListener(ID.SC_RANDOM_RED_PACKET, this.onChatSignal, this);
  }

  // ---- channels

  /** On one line, whatever the player has typed. */
  sendChatLine(channel: number, content: string): void {
    GameGlobal.socket.send(ID.CS_CHAT, { channel, type: 0, content: content.replaceAll('\n', ' ') });
  }

  /** What was said across the servers before the player came. */
  requestEntryStateA(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_CROSS_CHAT, {});
  }

  /** The same of the universe. */
  requestEntryStateB(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_UNIVERSE_CHAT, {});
  }

  private onChatLines(
    reply: Reply<'SC_CHAT_DATA' | 'SC_RECEIVE_CROSS_CHAT' | 'SC_RECEIVE_UNIVERSE_CHAT'>,
  ): void {
    this.model.addChatLines(reply);
    tell(M.CHAT_LIST_CHANGE);
  }

  private addChatLine(reply: Reply<'SC_CHAT_ITEM_DATA'>): void {
    this.model.addChatLine(reply);
    tell(M.CHAT_LIST_CHANGE, reply.line.channel);
  }

  /** The line itself comes with the news of friends, for which whoever hears this asks. */
  private onPrivateLineNotice({ id }: Reply<'SC_RECEIVE_FRIEND_MESSAGE'>): void {
    GameGlobal.sound.playByName(AudioConst.MOMENT.NEW_LINE);
    tell(M.FRIEND_CHAT_LIST_CHANGE, id);
  }

  // ---- friends

  /** Many windows ask at the same news; one answer serves them all. */
  requestFriendInfo(): void {
    if (clock.now - this.askedForFriendsAt < PATIENCE) return;
    this.askedForFriendsAt = clock.now;
    GameGlobal.socket.send(ID.CS_REQUEST_FRIEND_INFO, {});
  }

  private onSocialSnapshot(snapshot: Reply<'SC_GET_FRIEND_INFO'>): void {
    this.askedForFriendsAt = Number.NEGATIVE_INFINITY;
    this.model.setSocialSnapshot(snapshot);
    tell(M.FRIENDS_DATA_CHANGE);
  }

  private onFriendResult({ kind, result, name }: Reply<'SC_NOTIFY_FRIEND_REPLY'>): void {
    if (kind !== ANSWER) return;
    const code = result === 1 ? ACCEPTED_TEXT : REFUSED_TEXT;
    if (result !== 1) this.model.forgetAsked();
    GameGlobal.tips.say(TextUtil.format(codeText(code), name));
    tell(M.FRIENDS_APPLY_CHANGE);
  }

  /** Asks them to be friends. */
  addFriends(ids: readonly number[]): void {
    GameGlobal.socket.send(ID.CS_ADD_FRIEND, { ids: [...ids] });
  }

  /** `agree` is 1 to accept, 0 to refuse. */
  answerFriendApplications(ids: readonly number[], agree: 0 | 1): void {
    GameGlobal.socket.send(ID.CS_ADD_FRIEND_REPLY, { ids: [...ids], agree });
  }

  removeFriend(id: number): void {
    GameGlobal.socket.send(ID.CS_DELETE_FRIEND, { id });
  }

  searchPlayer(name: string): void {
    GameGlobal.socket.send(ID.CS_FIND_PLAYER, { name });
  }

  requestRecommendations(): void {
    GameGlobal.socket.send(ID.CS_REFRESH_RECOMMEND_FRIEND, {});
  }

  sendPrivateLine(id: number, content: string): void {
    GameGlobal.socket.send(ID.CS_SEND_PRIVATE_MESSAGE, { id, content });
  }

  /** The player reads nothing of them any more. */
  blockPlayer(id: number, name: string): void {
    GameGlobal.socket.send(ID.CS_ADD_BLACKLIST, { id, name });
  }

  unblockPlayer(id: number): void {
    GameGlobal.socket.send(ID.CS_REMOVE_BLACKLIST, { id });
  }

  // ---- mail

  private addMail(reply: Reply<'SC_MIAL_RECEIVE'>): void {
    this.model.addMail(reply);
    tell(M.MAIL_LIST_CHANGE);
    GameGlobal.tips.say(NEW_MAIL);
    // Letters may come together.
    GameGlobal.sound.playByName(AudioConst.MOMENT.NEW_MAIL, true);
  }

  readMails(mailId: number[]): void {
    GameGlobal.socket.send(ID.CS_MAIL_READ, { mailId });
  }

  claimMailAttachments(mailIdList: number[]): void {
    GameGlobal.socket.send(ID.CS_RECEIVE_MAIL_AWARD, { mailIdList });
  }

  /** Those that are done with. */
  deleteReadMails(): void {
    GameGlobal.socket.send(ID.CS_DELATEALL_MAIL, {});
  }

  // ---- red envelopes

  private onRedEnvelopeGrabbed(share: Reply<'SC_RED_SNATCH_REDBAG'>): void {
    tell(M.REDBAG_DATA_GET, share);
  }

  /** One falls over the screen, for whoever catches it, once the player reads nothing there. */
  private onChatSignal(): void {
    tell(M.AUTO_POPUP_FUNC, () => tell(M.MC_RECIEVE_HONGBAO_SHOW));
  }

  /** 1 for those of the world, 2 for those of the guild. */
  requestRedEnvelopes(channel: number): void {
    GameGlobal.socket.send(ID.CS_REQ_REDBAG_INFO, { channel });
  }

  grabRedEnvelope(channel: number, index: number): void {
    GameGlobal.socket.send(ID.CS_SNATCH_REDBAG, { channel, index });
  }
}
