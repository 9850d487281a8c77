/** What client and game server agree on: message ids, data kinds and the states of a server in the list. */
import { MESSAGE_ID } from './messageIds.ts';
import type { TextKey } from './textKeys.ts';
import type { ValueOf } from './ValueOf.ts';

const SERVER_STATE = { NEW: 1, CROWD: 2, CLOSE: 3 } as const;

export type MessageName = keyof typeof MESSAGE_ID;

export type ServerState = ValueOf<typeof SERVER_STATE>;

export const ServerConst = {
  DATA_KIND: { BINARY: 'binary', STRING: 'string' },

  PROTOCOL_KIND: { JSON: 'json', CUSTOM: 'custom', SPROTO: 'sproto', PROTOBUF: 'protobuf' },

  CIPHER_KIND: { XXTEA: 'xxtea' },

  SERVER_STATE,

  SERVER_STATE_TEXT: {
    [SERVER_STATE.NEW]: 'SERVER_NEW_FLAG',
    [SERVER_STATE.CROWD]: 'SERVER_CROWD_FLAG',
    [SERVER_STATE.CLOSE]: 'SERVER_CLOSE_FLAG',
  } satisfies Record<ServerState, TextKey>,

  SERVER_STATE_COLOR: {
    [SERVER_STATE.NEW]: 0x3aa148,
    [SERVER_STATE.CROWD]: 0xee3f3f,
    [SERVER_STATE.CLOSE]: 0xa9a9a9,
  } satisfies Record<ServerState, number>,

  SERVER_STATE_IMAGE: {
    [SERVER_STATE.NEW]: 'img_server_new_png',
    [SERVER_STATE.CROWD]: 'img_server_crowd_png',
    [SERVER_STATE.CLOSE]: 'img_server_close_png',
  } satisfies Record<ServerState, string>,

  /** Milliseconds after which the server window asks for the list again. */
  SERVER_LIST_DELAY: 10_000,

  MESSAGE_ID,
} as const;
