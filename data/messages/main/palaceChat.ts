/** What is said in the devils' palace, where players of several servers meet. */
import type { Descriptions } from '../Messages.ts';
import { chatLine } from './chat.ts';

export const palaceChat = {
  /** `type` is always 0. */
  CS_PALACE_SEND_MESSAGE: { channel: 'int32', type: 'int32', content: 'string' },
  /** What was said before. */
  SC_PALACE_MESSAGE_LISE: { lines: [chatLine] },
  SC_PALACE_MESSAGE_NEW: { line: chatLine },
} as const satisfies Descriptions;

type PalaceChat = typeof palaceChat;
declare module '../Messages.ts' {
  interface Messages extends PalaceChat {}
}
