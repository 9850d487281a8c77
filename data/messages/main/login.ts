/** What client and server say before the game is loaded: from the login to the entry, heartbeats and errors. */
import type { Descriptions } from '../Messages.ts';

export const login = {
  CS_HEART_BEAT: {},
  SC_SERVER_TIME: {
    /** Seconds. */
    time: 'uint32',
  },
  /** Sent before the role's data. */
  SC_SERVER_OPEN_TIME: {
    /** Seconds. */
    openTime: 'uint32',
    /** Seconds; 0 for a server that was never merged with others. */
    mergeTime: 'uint32',
  },
  SC_SYS_KICK: {
    /** Index in `GameConst.CODE_TIP`. */
    reason: 'uint8',
  },
  /** How a request has ended. */
  SC_SYS_ERROR: {
    /** 0 for a failure that stands alone, 1 for the result of a request. */
    kind: 'uint8',
    /** Key of a row of the error-code table; 0 is a success. */
    code: 'int32',
    /** Message id of the request. */
    request: 'uint16',
    /** Fill the placeholders of the code's text. */
    args: ['string'],
  },

  CS_LOGIN: {
    userId: 'string',
    serverId: 'int32',
    /** The platform's id. */
    pfId: 'string',
    /** Seconds. */
    timestamp: 'uint32',
    sign: 'string',
    channelId: 'string',
    logServerId: 'int32',
    clientIp: 'string',
    /** 2 on iOS, 1 on other phones and tablets, else 0. */
    platform: 'uint8',
  },
  SC_LOGIN: {
    /** Of `LoginConst.LOGIN_RESULT`. */
    code: 'uint8',
    userId: 'int64',
  },
  CS_QUERY_ROLE_LIST: {},
  /** Also sent unasked when a role has been created. */
  SC_ROLE_LIST: { roles: [{ roleId: 'int64', name: 'string', level: 'int32', sex: 'uint8' }] },
  CS_CREATE_ROLE: { name: 'string', sex: 'uint8', camp: 'uint8', zhenying: 'uint8' },
  SC_CREATE_ROLE: {
    /** Of `LoginConst.CREATE_RESULT`. */
    code: 'uint8',
  },
  CS_SELECT_ROLE: { roleId: 'int64' },
} as const satisfies Descriptions;

type Login = typeof login;
declare module '../Messages.ts' {
  interface Messages extends Login {}
}
