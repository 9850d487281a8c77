/** The lucky star: draws of five-digit numbers. */
import type { Descriptions } from '../Messages.ts';

const item = { itemId: 'int32', count: 'int32' } as const;

export const luckyStar = {
  /** `ended` is 1 on the last day, on which nobody draws any more. */
  SC_PROTOCOLS_INFO: {
    actId: 'int32',
    endTime: 'int32',
    points: 'int32',
    bestNumber: 'int32',
    tickets: 'int32',
    currentDay: 'int32',
    ended: 'uint8',
    tasks: [{ taskId: 'int32', day: 'uint8', state: 'uint8', progress: 'int32' }],
  },
  CS_PROTOCOLS_GETREWARD: { taskType: 'int32', taskId: 'int32' },
  CS_PROTOCOLS_LOTTER: { recriutNum: 'int32' },
  SC_PROTOCOLS_LOTTERRESPONSE: {
    results: [{ number: 'int32', score: 'int32', rewards: [item] }],
    tickets: 'int32',
    points: 'int32',
  },
  /** The state comes with it. */
  CS_PROTOCOLS_GETLOG: {},
  SC_PROTOCOLS_LOG: { entries: [{ playerName: 'string', number: 'int32', rewards: [item] }] },
  CS_PROTOCOLS_GETRANK: { rankType: 'int32' },
  SC_PROTOCOLS_RANKDATA: { entries: [{ rank: 'int32', roleId: 'int64', name: 'string', value: 'int32' }] },
  /** All that the player has drawn. */
  CS_PROTOCOLS_MYINFO: {},
  SC_PROTOCOLS_MYINFODATA: { items: [item] },
} as const satisfies Descriptions;

type LuckyStar = typeof luckyStar;
declare module '../Messages.ts' {
  interface Messages extends LuckyStar {}
}
