/** The guild battle: who fights on which field, how the player stands, and what it brings. */
import type { Descriptions, Fields } from '../Messages.ts';
import { unionMember } from './union.ts';

/** Above 0 since when somebody has been down, in seconds; else 0, or one of `UnionConst.BATTLE_STATUS`. */
const status = 'int32';

export const attacker = {
  playerId: 'int64',
  /** With the server before it. */
  playerName: 'string',
  /** 0 without a guild. */
  playerUnionId: 'int32',
  playerUnionName: 'string',
  status,
  /** 1 shows no state. */
  statusFlag: 'uint8',
  headId: 'int32',
  figureKind: 'uint8',
  lookClass: 'uint8',
  frameId: 'int32',
} as const satisfies Fields;

/** `marked` names stand in brackets, as those of guilds do. */
export const warRank = {
  rank: 'int32',
  name: 'string',
  score: 'int32',
  marked: 'bool',
} as const satisfies Fields;

export const unionBattle = {
  /** The map opens; the last answer is whether the battle runs. */
  CS_UNION_TOP_INFO_REQUEST: {},
  /** The guild that has won last, so many times in a row; without a name nobody has. */
  SC_UNION_TOP_INFO_RECEIVE: {
    name: 'string',
    days: 'int32',
    serverId: 'int32',
    flagImageId: 'uint8',
    members: [unionMember],
  },
  /** Asks for what changes on the map. */
  CS_REQUEST_BTL_FIELD_MEMBER: {},
  SC_RECEIVE_BTL_FIELD_MEMBER: { counts: [{ fieldId: 'int32', count: 'int32' }] },
  SC_RECEIVE_THREE_BATTLE_INFO: { ranks: [warRank] },
  /** What the own guild has won in this battle, which opens fields. */
  SC_UPDATE_BATTLE_SCORE_NUM: { count: 'int32' },
  /** Who has won last; empty if nobody has yet. */
  SC_LAST_UNION_BATTLE_INFO: { union: 'string' },
  SC_BATTLE_ACT_INFO: { active: 'bool' },
  CS_IN_BATTLE_MAIN_UI: {},
  CS_OUT_BATTLE_MAIN_UI: {},

  CS_REQUEST_BTL_INFO: {},
  SC_RECEIVE_BTL_INFO: {
    score: 'int32',
    status,
    statusFlag: 'uint8',
    rank: 'int32',
    /** Victories, and those in a row. */
    power: 'int32',
    streak: 'int32',
    /** Of the strength of the player's heroes, in ten-thousandths. */
    change: 'int32',
  },

  CS_JOIN_BTL: { id: 'int32' },
  SC_UNION_BATTLE_JION_SUCCED: {},
  CS_EXIT_BATTLE: {},
  SC_RECEIVE_BTL_FIELD_INFO: { field: { fieldId: 'int32', infos: [attacker] } },
  SC_JOIN_BTL_RESPONSE: { fieldId: 'int32', joined: 'bool', member: attacker },
  SC_UPDATE_UNION_BATTLE_STATUS: { changes: [{ playerId: 'int64', newStatus: status, statusFlag: 'uint8' }] },
  CS_CHALLENGE_PLAYER: { id: 'int64' },
  /** Stands up at once, for so much of item 1001 as every second costs. */
  CS_REQUEST_FAST_ALIVE: {},

  CS_REQUEST_BATTLE_RANK: {},
  /** Of players, of guilds, and of the own guild's members. */
  SC_RECEIVE_BATTLE_RANK_INFO: { lists: [{ kind: 'uint8', entries: [warRank] }] },
  CS_UNION_SCORE_REWARD_CHECK: {},
  CS_UNION_SCORE_REWARD_GAIN: { index: 'int32' },
  SC_UNION_SCORE_REWARD_INDEX: { claimed: ['int32'], score: 'int32' },
} as const satisfies Descriptions;

type UnionBattle = typeof unionBattle;
declare module '../Messages.ts' {
  interface Messages extends UnionBattle {}
}
