/** Chat, friends, mail and red envelopes. */
import type { Descriptions, Fields } from './Messages.ts';
import { mail } from './Records.ts';

const acquaintance = { id: 'int64', name: 'string' } as const satisfies Fields;

export const chat = {
  /** A line that the player says on a channel; `type` is always 0. */
  CS_CHAT: { channel: 'int32', type: 'int32', content: 'string' },

  /** Ask for what was said before. */
  CS_REQUEST_CROSS_CHAT: {},
  CS_REQUEST_UNIVERSE_CHAT: {},

  CS_REQUEST_FRIEND_INFO: {},
  CS_ADD_FRIEND: { ids: ['int64'] },
  CS_ADD_BLACKLIST: { id: 'int64', name: 'string' },
  CS_REMOVE_BLACKLIST: { id: 'int64' },
  /** Answers the question for it and every change. */
  SC_GET_FRIEND_INFO: { friends: [acquaintance], blacklist: [acquaintance] },

  /** All of them at the entry; later each that comes, changes its state or goes. */
  SC_GET_MAIL_LIST: { mails: [mail] },
  SC_MIAL_RECEIVE: { mail },
  SC_MAIL_LIST_UPDATE: { changes: [{ id: 'int32', state: 'uint8' }] },
  SC_MAIL_LIST_DELETE: { ids: ['int32'] },
  CS_MAIL_READ: { mailId: ['int32'] },
  CS_RECEIVE_MAIL_AWARD: { mailIdList: ['int32'] },
  /** Those that are done with. */
  CS_DELATEALL_MAIL: {},
} as const satisfies Descriptions;

type Chat = typeof chat;
declare module './Messages.ts' {
  interface Messages extends Chat {}
}
