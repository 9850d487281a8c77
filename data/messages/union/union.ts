/** Guilds: who leads and joins them, what members give, learn and fight. Their battle has messages of its own. */
import type { Descriptions, Fields } from '../Messages.ts';

export const unionRecord = {
  id: 'int32',
  name: 'string',
  captainId: 'int64',
  captainName: 'string',
  /** With escaped signs. */
  announcement: 'string',
  level: 'int32',
  /** On the way to the next level. */
  exp: 'int64',
  memberCount: 'int32',
  /** Not 0 while the members vote about their captain. */
  electionFlag: 'uint8',
  /** Of the captain. */
  figureKind: 'uint8',
  /** 1 to 4; 0 for the flag that all guilds begin with. */
  flagImageId: 'uint8',
  /** Of the player; 0 for any. */
  joinLevel: 'int32',
  /** 1 while an officer decides who may join, 0 while everybody may. */
  joinMode: 'uint8',
} as const satisfies Fields;

export const unionMember = {
  id: 'int64',
  name: 'string',
  level: 'int32',
  /** Of `UnionConst.POSITION`. */
  position: 'uint8',
  /** Seconds; 0 while the member is in the game. */
  lastOnlineTime: 'int32',
  power: 'int64',
  headId: 'int32',
  frameId: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
} as const satisfies Fields;

const players = { playerList: ['int64'] } as const satisfies Fields;
const unions = { unionList: ['int32'] } as const satisfies Fields;

export const union = {
  CS_REQUEST_CREATE_UNION: {
    name: 'string',
    announcement: 'string',
    flagModelId: 'uint8',
    limitParam: 'int32',
    settings: 'uint8',
  },

  CS_REQUEST_UNION_INFO: {},
  /** Whoever is in no guild gets an empty record. */
  SC_RECEIVE_UNION_INFO: { ownPosition: 'uint8', personalUnionCurrency: 'int64', union: unionRecord },
  CS_REQUEST_MEMBER_INFO: {},
  /** `electionEntries` holds the player while the player stands for election. */
  SC_RECEIVE_MEMBER_INFO: { electionEntries: ['int64'], members: [unionMember] },
  SC_UPDATE_MEMBER_INFO: { member: unionMember },
  CS_REQUEST_UNION_LIST: {},
  SC_RECEIVE_UNION_LIST: { appliedUnionIds: ['int32'], unions: [unionRecord] },

  /** Asks who wants to join. */
  CS_REQUEST_ASK_INFO: {},
  SC_RECEIVE_ASK_INFO: { applicants: [unionMember] },
  CS_ALLOW_JOIN_UNION: players,
  CS_REJECT_JOIN_UNION: players,
  /** The player asks to join them, or takes it back. */
  CS_REQUEST_JOIN_UNION: unions,
  CS_CANCEL_JION_UNION: unions,
  CS_QUIT_UNION: {},

  CS_KICK_UNION_MEMBER: { id: 'int64' },
  /** `type` 1 appoints, 2 relieves. */
  CS_APPOINT_SOMEONE: { type: 'uint8', id: 'int64', official: 'uint8' },
  CS_EXCHANGE_OFFICIAL: { id: 'int64' },
  CS_IMPEACH_CAPTAIN: {},
  CS_RUN_FOR_CAPTAIN: {},
  CS_MODIFY_ANNOUNCEMENT: { announcement: 'string' },
  CS_UPDATE_FLAG: { flagModelId: 'uint8' },
  CS_UPDATE_LIMITLV: { limitParam: 'int32' },
  CS_UPDATE_SETTING: { settings: 'uint8' },

  /** Only when it has changed: the client asks for everything again. */
  SC_UNION_ID_CHANGE: { id: 'int32' },
  /** Of `UnionConst.RESULT`. What is refused comes as an error. */
  SC_UNION_RET_CODE: { code: 'int32' },
  /** Of `UnionConst.RED_DOT`. */
  SC_UNION_REDPOINT_NOTIFY: { kind: 'uint8' },

  CS_REQUEST_DONATE_INFO: {},
  SC_RECEIVE_DONATE_INFO: { donationsToday: 'int32' },
  /** `id` is a row of the donation table. */
  CS_DONATE_TO_UNION: { id: 'int32', num: 'int32' },
  SC_DONATE_RET: { result: 'uint8' },

  CS_REQUEST_SKILL_INFO: {},
  /** One row of the skill table for each skill. */
  SC_RECEIVE_SKILL_INFO: { skillIds: ['int32'] },
  CS_LEARN_SKILL: { id: 'int32' },
  SC_LEARN_SKILL_RET: { id: 'int32' },

  CS_REQUEST_REBEL_INFO: {},
  SC_RECEIVE_REBEL_INFO: {
    challengesUsed: 'int32',
    /** How many the guild has beaten today, and ever. */
    rebelCountA: 'int32',
    rebelCountB: 'int32',
    /** `killTime` in seconds; `hpRate` is the health that is left, in ten-thousandths. */
    rebels: [{ rebelId: 'int32', killTime: 'int32', hpRate: 'int32' }],
  },
  SC_UPDATE_REBEL_SWEEP_STATE: { sweepState: ['int32'] },
} as const satisfies Descriptions;

type Union = typeof union;
declare module '../Messages.ts' {
  interface Messages extends Union {}
}
