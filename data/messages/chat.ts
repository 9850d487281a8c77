/** Chat, friends, mail and red envelopes. */
import type { Descriptions, Fields } from './Messages.ts';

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
} as const satisfies Descriptions;

type Chat = typeof chat;
declare module './Messages.ts' {
  interface Messages extends Chat {}
}
