/** The celebration with its tasks, eggs, shop and ranking. */
import type { Descriptions } from '../Messages.ts';
import { task } from './activity.ts';

export const celebration = {
  /**
   * One, or none while there is no celebration. Its days count from 1. `endTime` is in seconds; with 0 it is over, and
   * only its ranking stays until midnight.
   */
  SC_ELF_STORE_INFO: {
    celebrations: [
      {
        actId: 'int32',
        endTime: 'int32',
        day: 'int32',
        tasks: [{ ...task, day: 'int32' }],
        coins: 'int32',
        level: 'int32',
        claimedLevel: 'int32',
        hammers: 'int32',
        eggsLeft: 'int32',
      },
    ],
  },
  /** `opType` 1 asks how it stands, 2 buys, 3 claims what the next level brings. */
  CS_ELF_STORE_SHOP: { opType: 'int32', buyId: 'int32', buyNum: 'int32' },
  /** `points` are all that was ever gathered; `bought` are rows of `ELF_STORE_FIG`. */
  SC_ELF_STORE_SHOP: {
    coins: 'int32',
    level: 'int32',
    claimedLevel: 'int32',
    points: 'int32',
    bought: [{ id: 'int32', count: 'int32' }],
  },
  CS_ELF_STORE_SMASH_EGGS: {},
  SC_ELF_STORE_SMASH_EGGS: { eggsLeft: 'int32', hammers: 'int32' },
  CS_ELF_STORE_TASK_REWARD: { taskId: 'int32' },
  CS_ELF_STORE_RANK: {},
  /** The first three, and the player's own place: rank 0 for none. */
  SC_ELF_STORE_RANK: {
    actId: 'int32',
    places: [{ roleId: 'int64', serverId: 'int32', name: 'string', value: 'int32' }],
    ownRank: 'int32',
    ownValue: 'int32',
  },
} as const satisfies Descriptions;

type Celebration = typeof celebration;
declare module '../Messages.ts' {
  interface Messages extends Celebration {}
}
