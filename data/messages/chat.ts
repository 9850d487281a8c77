/** Chat, friends, mail and red envelopes. */
import type { Descriptions } from './Messages.ts';

export const chat = {
  /** Ask for what was said before. */
  CS_REQUEST_CROSS_CHAT: {},
  CS_REQUEST_UNIVERSE_CHAT: {},

  CS_REQUEST_FRIEND_INFO: {},
} as const satisfies Descriptions;

type Chat = typeof chat;
declare module './Messages.ts' {
  interface Messages extends Chat {}
}
