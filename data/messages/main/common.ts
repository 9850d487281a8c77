/** Which features are open, and small services that belong to no feature. */
import type { Descriptions } from '../Messages.ts';

export const common = {
  /** All open features, sent at every entry into the game; then each batch that has opened. */
  SC_SYSTEM_OPEN_LIST: { ids: ['int32'] },
  SC_SYSTEM_OPEN_LIST_UPDATE: { ids: ['int32'] },

  CS_GET_CODE_REWARD: { code: 'string' },
  CS_REQUEST_RENAME: { name: 'string' },
  CS_SWITCH_SOUND: { status: 'uint8' },

  /** The guides of the help centre with their likes; `self` is 1 where the player gave one. */
  SC_STRATEGY_INFO: { items: [{ id: 'int32', num: 'int32', self: 'uint8' }] },
  CS_ADD_STRATEGY_LIKE: { id: 'int32' },
  /** 1 when the reward for reading about the next version was taken. */
  SC_VERSION_TRAILER: { state: 'uint8' },
  CS_VERSION_AWARD: {},

  /** What came together while the player was away; this game brings it along by itself. */
  SC_OFFLINE_AWARD: { items: [{ id: 'int32', num: 'int32' }] },
  CS_GET_OFFLINE_AWARD: { type: 'uint8' },
} as const satisfies Descriptions;

type Common = typeof common;
declare module '../Messages.ts' {
  interface Messages extends Common {}
}
