/** The road from the login to the game. */
import type { Descriptions } from './Messages.ts';

export const login = {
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
    /** 2 on the phones and tablets of one maker, 1 on others, else 0. */
    platform: 'uint8',
  },
  SC_LOGIN: { code: 'uint8', userId: 'int64' },
} as const satisfies Descriptions;

type Login = typeof login;
declare module './Messages.ts' {
  interface Messages extends Login {}
}
