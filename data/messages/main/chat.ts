/** Chat, friends, mail and red envelopes. */
import type { Descriptions, Fields } from '../Messages.ts';
import { mail } from '../Records.ts';

/** What a player looks like to others in lines and lists. */
const looks = {
  level: 'int32',
  /** 0 for the face of the figure that the player began with. */
  head: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
  headFrame: 'int32',
  /** The title that it wears; 0 for none. */
  lookId: 'int32',
  /** 100 × a map + the post there; 0 for none. */
  postBadge: 'int32',
} as const satisfies Fields;

export const person = {
  id: 'int64',
  name: 'string',
  serverId: 'int32',
  ...looks,
  online: 'bool',
  /** Seconds. */
  lastOnlineTime: 'int32',
  /** 1 once the player has asked to be friends. */
  applied: 'uint8',
} as const satisfies Fields;

export const chatLine = {
  channel: 'int32',
  /** 0 for the server itself. */
  senderId: 'int64',
  /** With the server before it, as in `[8]云中君`. */
  name: 'string',
  /** Seconds. */
  time: 'int32',
  /** With markup and links, or a sticker. */
  content: 'string',
  noticeKind: 'int32',
  unionId: 'int32',
  titleIds: ['int32'],
  ...looks,
} as const satisfies Fields;

export const privateLine = {
  /** 0 for what the player has said. */
  direction: 'uint8',
  content: 'string',
  time: 'int32',
} as const satisfies Fields;

const envelope = {
  index: 'int32',
  /** 0 while it can be grabbed, 1 when the player has done so, 2 when nothing is left. */
  state: 'uint8',
  /** Seconds. */
  expireTime: 'int32',
  senderName: 'string',
} as const satisfies Fields;

export const chat = {
  /** A line that the player says on a channel; `type` is always 0. */
  CS_CHAT: { channel: 'int32', type: 'int32', content: 'string' },
  SC_CHAT_ITEM_DATA: { line: chatLine },

  /** What was said before, at the entry; the other two are asked for. A batch takes the place of all lines of its channels. */
  SC_CHAT_DATA: { lines: [chatLine] },
  CS_REQUEST_CROSS_CHAT: {},
  SC_RECEIVE_CROSS_CHAT: { lines: [chatLine] },
  CS_REQUEST_UNIVERSE_CHAT: {},
  SC_RECEIVE_UNIVERSE_CHAT: { lines: [chatLine] },

  CS_REQUEST_FRIEND_INFO: {},
  /** Answers the question for it, and every change of the blacklist. */
  SC_GET_FRIEND_INFO: {
    friends: [person],
    conversations: [{ id: 'int64', time: 'int32', lines: [privateLine] }],
    applications: [{ player: person }],
    blacklist: [person],
    recommendations: [person],
  },
  /** A friend who is new or has changed, and one who is none any more. */
  SC_UPDATE_FRIEND_INFO: { friend: person },
  SC_UPDATE_FRIEND: { id: 'int64' },
  CS_DELETE_FRIEND: { id: 'int64' },

  /** Asks others to be friends; kind 1 tells what one of them has answered. */
  CS_ADD_FRIEND: { ids: ['int64'] },
  SC_NOTIFY_FRIEND_REPLY: { kind: 'uint8', result: 'uint8', name: 'string' },
  /** Somebody asks the player. */
  SC_NOTIFY_ADD_FRIEND: { player: person },
  CS_ADD_FRIEND_REPLY: { ids: ['int64'], agree: 'uint8' },
  SC_ADD_FRIEND_APPLY_RESPONSE: { ids: ['int64'] },

  CS_FIND_PLAYER: { name: 'string' },
  SC_FIND_FRIEND_REPLY: { players: [person] },
  CS_REFRESH_RECOMMEND_FRIEND: {},
  SC_RESPON_RECOMMEND_FRIEND: { players: [person] },

  CS_ADD_BLACKLIST: { id: 'int64', name: 'string' },
  CS_REMOVE_BLACKLIST: { id: 'int64' },

  CS_SEND_PRIVATE_MESSAGE: { id: 'int64', content: 'string' },
  /** There is a new line between the player and this one. */
  SC_RECEIVE_FRIEND_MESSAGE: { id: 'int64' },

  /** All of them at the entry; later each that comes, changes its state or goes. */
  SC_GET_MAIL_LIST: { mails: [mail] },
  SC_MIAL_RECEIVE: { mail },
  SC_MAIL_LIST_UPDATE: { changes: [{ id: 'int32', state: 'uint8' }] },
  SC_MAIL_LIST_DELETE: { ids: ['int32'] },
  CS_MAIL_READ: { mailId: ['int32'] },
  CS_RECEIVE_MAIL_AWARD: { mailIdList: ['int32'] },
  /** Those that are done with. */
  CS_DELATEALL_MAIL: {},

  /** Red envelopes: `channel` is 1 for those of the world, 2 for those of the guild. */
  CS_REQ_REDBAG_INFO: { channel: 'int32' },
  SC_REDBAG_LIST: { kind: 'int32', envelopes: [envelope] },
  CS_SNATCH_REDBAG: { channel: 'int32', index: 'int32' },
  SC_RED_SNATCH_REDBAG: { senderName: 'string', amount: 'int64' },
} as const satisfies Descriptions;

type Chat = typeof chat;
declare module '../Messages.ts' {
  interface Messages extends Chat {}
}
