/** The pray altar: chosen prizes, prayers, the robber, and what belongs to them. */
import type { Descriptions } from '../Messages.ts';
import { task } from './activity.ts';

const item = { itemId: 'int32', count: 'int32' } as const;
const winner = { luckId: 'int32', serverId: 'int32', name: 'string' } as const;

export const prayAltar = {
  /**
   * One, or none while there is no altar. Its days count from 1. `endTime` is in seconds; with 0 it is over, and what was
   * reached can be looked at for a day. The choices are rows of the pools, and 0 for each free place.
   */
  SC_PRAY_ALTAR_GET_INFO: {
    altars: [
      {
        actId: 'int32',
        endTime: 'int32',
        points: 'int32',
        day: 'int32',
        firstChoice: 'int32',
        secondChoices: ['int32'],
        thirdChoices: ['int32'],
        tasks: [{ ...task, day: 'int32' }],
        prayItems: 'int32',
        score: 'int32',
        currency: 'int32',
        robItems: 'int32',
      },
    ],
  },
  CS_PRAY_ALTAR_SELECT_REWARD: { reward1: 'int32', reward2: ['int32'], reward3: ['int32'] },
  /** So many prayers: 1 or 10. */
  CS_PRAY_ALTAR_LOTTERY: { recruitNum: 'int32' },
  SC_PRAY_ALTAR_LOTTERY: {
    rewards: [item],
    prayItems: 'int32',
    score: 'int32',
    points: 'int32',
    currency: 'int32',
  },
  /** How often the robber was hit. */
  CS_PRAY_ALTAR_ROBBERS: { getNum: 'int32' },
  /** `gain` is a number for the next draw of the lucky. */
  SC_PRAY_ALTAR_ROBBERS: { rewards: [item], gain: 'int32', robItems: 'int32' },
  CS_PRAY_ALTAR_GET_TASK_REWARD: { taskId: 'int32' },
  /** `opType` 1 asks how it stands, 2 buys. */
  CS_PRAY_ALTAR_SHOP_OP: { opType: 'int32', buyId: 'int32', buyNum: 'int32' },
  /** `bought` are rows of the altar's shop. */
  SC_PRAY_ALTAR_SHOP_OP: { currency: 'int32', bought: [{ id: 'int32', count: 'int32' }] },
  CS_PRAY_ALTAR_RANK: {},
  /** The first three, and the player's own place: 0 for none. */
  SC_PRAY_ALTAR_RANK: {
    actId: 'int32',
    myRank: 'int32',
    top: [{ roleId: 'int64', serverId: 'int32', name: 'string', score: 'int32' }],
  },
  CS_PRAY_ALTAR_GET_LOG: {},
  /** The last draw of the lucky, and the player's own numbers for the next one. Seconds; 0 when there is none any more. */
  SC_PRAY_ALTAR_GET_LOG: {
    nextTime: 'int32',
    winners: [winner],
    extraWinners: [winner],
    own: [{ luckId: 'int32' }],
  },
  /** All that the player's prayers have brought. */
  CS_PRAY_ALTAR_GET_REWARD_LOG: {},
  SC_PRAY_ALTAR_GET_REWARD_LOG: { items: [item] },
} as const satisfies Descriptions;

type PrayAltar = typeof prayAltar;
declare module '../Messages.ts' {
  interface Messages extends PrayAltar {}
}
