/** Chat, friends, mail and red envelopes. */
import { BaseModel } from '#core/base/BaseModel';
import type { RoleDataKey } from '#core/const/LocalDataConst';
import { MessageConst } from '#core/const/MessageConst';
import { common, player, recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { ChatConst } from '#data/const/ChatConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { mail } from '#data/messages/Records';
import type { TextElement } from '#engine';
import { isMailDone, isMailOver, MAIL_STATE } from '#rules/chat/mails';
import { RECRUITED } from '#rules/chat/recruitNews';
import { type ChatLine, hasLinkTarget, prepareChatLine, type RawLine } from './ChatLine.ts';
import type { Reply } from './Reply.ts';

export type MailRecord = RecordOf<typeof mail>;
type SocialSnapshot = Reply<'SC_GET_FRIEND_INFO'>;
export type PlayerRecord = SocialSnapshot['friends'][number];
export type PrivateConversation = SocialSnapshot['conversations'][number];
export type PrivateLine = PrivateConversation['lines'][number];
export type RedEnvelopeList = Reply<'SC_REDBAG_LIST'>;
export type RedEnvelope = RedEnvelopeList['envelopes'][number];
/** A line of the system, as the device remembers it. */
export interface Notice {
  readonly content: string;
  /** Seconds. */
  readonly time: number;
}

const { CHANNEL_SYSTEM, CHANNEL_TRUMPET, CHANNEL_WORLD, CHANNEL_UNION, CHANNEL_CROSS, CHANNEL_UNIVERSE } =
  ChatConst.CHANNEL;
const { CHAT_CROSS, CHAT_UNIVERSE } = SystemConst.FEATURE_ID;

/** The channels that mark what is new, and where each remembers the time of what the player has read. */
const READ_TIMES: Partial<Record<number, { key: RoleDataKey; feature?: FeatureId }>> = {
  [CHANNEL_WORLD]: { key: 'CHAT_WORLD_TIME' },
  [CHANNEL_UNION]: { key: 'CHAT_UNION_TIME' },
  [CHANNEL_CROSS]: { key: 'CHAT_CROSS_TIME', feature: CHAT_CROSS },
  [CHANNEL_UNIVERSE]: { key: 'CHAT_UNIVERSE_TIME', feature: CHAT_UNIVERSE },
};

/** Above so many, those that are over go. */
const MANY_MAILS = 50;

const TRUMPETER_COLOUR = 0x0cf511;
const TRUMPET_MARK = '：';

const newest = <Entry>(entries: readonly Entry[], cap: number = ChatConst.CROSS_LINE_CAP): Entry[] =>
  entries.slice(-cap);
const notIn =
  (ids: readonly number[]) =>
  ({ id }: { id: number }) =>
    !ids.includes(id);

export class ChatModel extends BaseModel {
  /** The oldest first. */
  linesByChannel: Partial<Record<number, ChatLine[]>> = {};

  friends: PlayerRecord[] = [];
  privateSessions: PrivateConversation[] = [];
  /** Those who want to be friends. */
  friendApplications: PlayerRecord[] = [];
  recommendedPlayers: PlayerRecord[] = [];
  searchResults: PlayerRecord[] = [];
  /** When the player has asked whom to be friends; they have a day to answer. */
  private readonly askedAt = new Map<number, number>();
  /** Players whom the player does not want to hear. */
  blacklist: PlayerRecord[] = [];
  /** Friends with a tab in the private chat. */
  privateChatTabs: number[] = [];

  mails: MailRecord[] = [];
  /** 1 for those of the world, 2 for those of the guild. */
  redEnvelopesByKind: Partial<Record<number, RedEnvelopeList>> = {};

  // ---- channels

  readonly prepareChatLine = prepareChatLine;
  readonly hasLinkTarget = hasLinkTarget;

  /** They take the place of all that was known of their channels. */
  addChatLines({ lines }: { lines: readonly RawLine[] }): void {
    const heard = lines.map(prepareChatLine).filter(line => this.mayLink(line));
    for (const { channel } of heard) this.linesByChannel[channel] = [];
    for (const line of heard) {
      if (this.isBlocked(line.senderId)) continue;
      this.linesByChannel[line.channel]?.push(line);
      if (line.channel === CHANNEL_SYSTEM) GameGlobal.tips.marquee(line.segments, line.noticeKind);
    }
    for (const { channel } of heard) {
      this.linesByChannel[channel] = newest(this.linesByChannel[channel] ?? []);
    }
  }

  addChatLine({ line: raw }: { line: RawLine }): void {
    const line = prepareChatLine(raw);
    const { channel } = line;
    const lines = this.linesByChannel[channel] ?? [];
    const last = lines.at(-1);
    const isRepeated =
      last?.senderId === line.senderId && last.time === line.time && last.content === line.content;
    if (!this.mayLink(line) || this.isBlocked(line.senderId) || isRepeated) return;
    this.linesByChannel[channel] = newest([...lines, line]);
    if (channel === CHANNEL_TRUMPET)
      GameGlobal.tips.marquee([trumpeter(line), ...line.segments], line.noticeKind, true);
    if (channel === CHANNEL_SYSTEM) this.addNotice(line);
  }

  /** Of guilds, only what was said in the player's own one: there may have been another before. Nobody reads whom he has blocked. */
  getChannelLines(channel: number): ChatLine[] {
    const { unionId } = player();
    return (this.linesByChannel[channel] ?? []).filter(
      line => !this.isBlocked(line.senderId) && (channel !== CHANNEL_UNION || line.unionId === unionId),
    );
  }

  channelHasNew(channel: number): boolean {
    const read = READ_TIMES[channel];
    if (!read || (read.feature && !common().isSystemOpen(read.feature))) return false;
    const last = this.getChannelLines(channel).at(-1);
    return last !== undefined && last.time !== LocalDataUtil.getRoleValue(read.key, 0);
  }

  /** The player has seen all of its lines. */
  markRead(channel: number): void {
    const [read, last] = [READ_TIMES[channel], this.getChannelLines(channel).at(-1)];
    if (read && last) LocalDataUtil.setRoleValue(read.key, last.time);
  }

  /** What the server has told, also in earlier games. */
  get notices(): readonly Notice[] {
    return LocalDataUtil.getRoleValue<readonly Notice[]>('CHAT_SYSTEM_INFO', []);
  }

  /** The player's own luck is told once the new hero has been shown. */
  private addNotice(line: ChatLine): void {
    const { segments, content, noticeKind, time } = line;
    const isOwnLuck = segments[2]?.text === RECRUITED && segments[0]?.text === player().roleName;
    if (isOwnLuck && !recruit().skipAnimation) recruit().heldRecruitBroadcast = line;
    else GameGlobal.tips.marquee(segments, noticeKind);
    if (!content) return;
    const notices = newest([...this.notices, { content, time }], ChatConst.PRIVATE_HISTORY_CAP);
    LocalDataUtil.setRoleValue('CHAT_SYSTEM_INFO', notices);
  }

  private mayLink(line: ChatLine): boolean {
    return !(GameGlobal.settings.restricted && hasLinkTarget(line));
  }

  // ---- friends

  setSocialSnapshot(snapshot: SocialSnapshot): void {
    const { friends, conversations, applications, blacklist, recommendations } = snapshot;
    this.friends = friends;
    this.friendApplications = applications.map(({ player }) => player);
    this.blacklist = blacklist;
    for (const { id } of [...friends, ...blacklist]) this.askedAt.delete(id);
    this.privateChatTabs = this.privateChatTabs.filter(id => !this.isBlocked(id));
    this.privateSessions = conversations
      .filter(({ id }) => this.getFriend(id))
      .map(({ lines, ...session }) => ({ ...session, lines: newest(lines) }));
    if (this.recommendedPlayers.length === 0) this.recommendedPlayers = recommendations;
    tell(MessageConst.FRIEND_CHECK_TIP);
  }

  updateFriend({ friend }: Reply<'SC_UPDATE_FRIEND_INFO'>): void {
    this.askedAt.delete(friend.id);
    const isKnown = this.friends.some(({ id }) => id === friend.id);
    if (isKnown) this.friends = this.friends.map(known => (known.id === friend.id ? friend : known));
    else this.friends = [...this.friends, friend];
  }

  /** The player doesn't want to hear him. */
  isBlocked(player: number): boolean {
    return this.blacklist.some(({ id }) => id === player);
  }

  dropFriend({ id }: Reply<'SC_UPDATE_FRIEND'>): void {
    this.friends = this.friends.filter(notIn([id]));
  }

  setSearchResults({ players }: { players: PlayerRecord[] }): void {
    this.searchResults = players;
  }

  setRecommendations({ players }: { players: PlayerRecord[] }): void {
    this.recommendedPlayers = players;
  }

  addApplication({ player }: Reply<'SC_NOTIFY_ADD_FRIEND'>): void {
    if (this.friendApplications.some(({ id }) => id === player.id)) return;
    this.friendApplications = [...this.friendApplications, player];
  }

  dropApplications({ ids }: { ids: readonly number[] }): void {
    this.friendApplications = this.friendApplications.filter(notIn(ids));
  }

  /** The player has asked them to be friends. */
  markApplied(ids: readonly number[]): void {
    for (const id of ids) this.askedAt.set(id, Util.serverNow());
    for (const person of [...this.recommendedPlayers, ...this.searchResults]) {
      if (ids.includes(person.id)) person.applied = 1;
    }
  }

  hasAsked(id: number): boolean {
    return Util.isToday(this.askedAt.get(id) ?? 0);
  }

  /** Somebody has refused, and the answer bears only a name: whoever still waits is not asked twice by the server. */
  forgetAsked(): void {
    this.askedAt.clear();
  }

  getFriend(id: number): PlayerRecord | null {
    return this.friends.find(friend => friend.id === id) ?? null;
  }

  getFriendName(id: number): string | null {
    return this.getFriend(id)?.name ?? null;
  }

  getPrivateLines(friend: number): PrivateLine[] {
    return [
      ...(this.privateSessions.find(({ id, lines }) => id === friend && lines.length > 0)?.lines ?? []),
    ];
  }

  hasNewPrivateLines(): boolean {
    return this.getNewPrivateIds().length > 0;
  }

  /** Friends who have said something since the player has last read them. */
  getNewPrivateIds(): number[] {
    const readTimes = this.privateReadTimes;
    return this.privateSessions.filter(({ id, time }) => (readTimes[id] ?? 0) < time).map(({ id }) => id);
  }

  markPrivateRead(friend: number): void {
    const last = this.getPrivateLines(friend).at(-1);
    if (last)
      LocalDataUtil.setRoleValue('CHAT_FRIEND_TIME', { ...this.privateReadTimes, [friend]: last.time });
  }

  private get privateReadTimes(): Partial<Record<number, number>> {
    return LocalDataUtil.getRoleValue('CHAT_FRIEND_TIME', {});
  }

  // ---- mail

  hasUnreadMail(): boolean {
    return this.mails.some(({ state }) => state === MAIL_STATE.UNREAD);
  }

  /** Whether any letter brings something that has not been taken. */
  hasGifts(): boolean {
    return this.mails.some(({ attachments, state }) => attachments.length > 0 && !isMailDone(state, true));
  }

  setMails({ mails }: Reply<'SC_GET_MAIL_LIST'>): void {
    this.mails = mails;
  }

  /** Windows that show one of them see its new state. */
  updateMailStates({ changes }: Reply<'SC_MAIL_LIST_UPDATE'>): void {
    for (const { id, state } of changes) {
      const mail = this.mails.find(mail => mail.id === id);
      if (mail) mail.state = state;
    }
  }

  dropMails({ ids }: { ids: readonly number[] }): void {
    this.mails = this.mails.filter(notIn(ids));
  }

  addMail({ mail }: Reply<'SC_MIAL_RECEIVE'>): void {
    this.dropMails({ ids: [mail.id] });
    this.mails.push(mail);
    this.pruneMails();
  }

  private pruneMails(): void {
    if (this.mails.length <= MANY_MAILS || !this.hasUnreadMail()) return;
    // Today counts as day 1.
    this.mails = this.mails.filter(
      ({ state, time, attachments }) => !isMailOver(state, attachments.length > 0, Util.daysSince(time) - 1),
    );
  }

  // ---- red envelopes

  /** Those that can be grabbed come first, and of them those that end soon. */
  setRedEnvelopes(list: RedEnvelopeList): void {
    list.envelopes.sort(
      (a, b) => Number(a.state !== 0) - Number(b.state !== 0) || a.expireTime - b.expireTime,
    );
    this.redEnvelopesByKind[list.kind] = list;
  }
}

const trumpeter = ({ namePart }: ChatLine): TextElement => ({
  text: namePart + TRUMPET_MARK,
  style: { textColor: TRUMPETER_COLOUR },
});
