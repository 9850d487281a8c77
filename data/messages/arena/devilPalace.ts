/** The devils' palace: its floors, who walks on them, its boss and boxes. What is said there stands in `palaceChat.ts`. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `status` is 1 for those who walk about, 2 in a battle, 3 for the beaten. */
const palaceUnit = {
  roleId: 'int64',
  serverId: 'int32',
  name: 'string',
  status: 'uint8',
  x: 'int32',
  y: 'int32',
} as const satisfies Fields;

const ranking = {
  ownRank: 'int32',
  ownValue: 'int64',
  entries: [{ rank: 'int32', serverId: 'int32', name: 'string', note: 'string', value: 'int64' }],
} as const satisfies Fields;

/** Times are seconds of the server. */
export const devilPalace = {
  CS_DEVIL_PALACE_ENTER_QUIT: {},
  CS_DEVIL_PALACE_NEXT: {},
  CS_PALACE_EXIT_REQUEST: {},
  CS_PALACE_CLEAR_REBORNCD_REQUEST: {},
  CS_PALACE_GET_SCORE_REWARD_REQUEST: { rewardId: 'int32' },
  CS_PALACE_COLLECT_BOX_REQUEST: { boxId: 'int32' },

  CS_MAP_MOVE_REQUEST: { mapId: 'int32', x: 'int32', y: 'int32' },
  SC_MAP_OTHER_MOVE: { moves: [{ floor: 'int32', roleId: 'int64', x: 'int32', y: 'int32' }] },
  /** Map 0 when the player has left. */
  SC_MAP_OTHERS_INFO: { mapId: 'int32', self: palaceUnit, units: [palaceUnit] },
  SC_MAP_OTHER_ENTER: { mapId: 'int32', unit: palaceUnit },
  SC_MAP_OTHER_LEAVE_REQUES: { mapId: 'int32', roleId: 'int64' },
  SC_MAP_OTHER_UPDATE: { mapId: 'int32', roleId: 'int64', unit: palaceUnit },

  /** `hp` is per cent. */
  SC_PALACE_BOSS_INFO: { bossId: 'int32', hp: 'int32' },
  SC_PALACE_BARRIER_INFO: {
    floor: 'int32',
    monsters: [{ id: 'int32', x: 'int32', y: 'int32', status: 'uint8', monsterId: 'int32' }],
  },
  SC_PALACE_BARRIER_BOX_INFO: { boxes: [{ id: 'int32', x: 'int32', y: 'int32' }] },
  SC_PALACE_SELF_INFO: {
    score: 'int32',
    secondScore: 'int32',
    floorPoints: 'int32',
    endTime: 'int32',
    /** 1 for a player who is alive. */
    reviveTime: 'int32',
    rebornCount: 'int32',
    items: [{ itemId: 'int32', expiresAt: 'int32' }],
    buffIds: ['int32'],
    claimedRewards: ['int32'],
  },
  /** Who holds a box. */
  SC_PALACE_BOX_RANK_INFO: {
    entries: [{ roleId: 'int64', value: 'int64', serverId: 'int32', name: 'string' }],
  },

  CS_PALACE_RANK_REQUEST: {},
  SC_PALACE_RANK_INFO: ranking,
  CS_PALACE_LAST_RANK_REQUEST: {},
  SC_PALACE_LAST_RANK_INFO: ranking,
  CS_PALACE_GROUP_RANK_REQUEST: {},
  SC_PALACE_GROUP_RANK_INFO: ranking,
} as const satisfies Descriptions;

type DevilPalace = typeof devilPalace;
declare module '../Messages.ts' {
  interface Messages extends DevilPalace {}
}
