/** The contest across the servers: seats to fight for, matches in groups, and three brackets. Names begin with the server. */
import type { Descriptions, Fields } from '../Messages.ts';

/** Role 0 for a free seat. */
const seat = {
  position: 'int32',
  roleId: 'int64',
  name: 'string',
  level: 'int32',
  figureClass: 'uint8',
  figureKind: 'uint8',
} as const satisfies Fields;

/** `countA` and `countB` are its victories and defeats; `group` is that of its bracket. */
const contestant = {
  rank: 'int32',
  roleId: 'int64',
  name: 'string',
  level: 'int32',
  countA: 'int32',
  countB: 'int32',
  group: 'int32',
  headId: 'int32',
  headFrame: 'int32',
  figureClass: 'uint8',
  figureKind: 'uint8',
} as const satisfies Fields;

/** One game; the left one has won. Without an opponent, the right name is empty. */
const game = {
  gameNumber: 'int32',
  round: 'int32',
  leftId: 'int64',
  leftName: 'string',
  rightId: 'int64',
  rightName: 'string',
  /** Empty when there is nothing to watch. */
  replayId: 'string',
} as const satisfies Fields;

/** `choice` is the number of an answer or a role; `result` is −1 until the question is decided, 0 lost, 1 won. */
const guess = {
  questionId: 'int32',
  choice: 'int64',
  result: 'int8',
  stake: 'int32',
  rewardFetched: 'bool',
} as const satisfies Fields;

const winner = { roleId: 'int64', name: 'string', serverId: 'int32' } as const satisfies Fields;

export const crossArena = {
  /** `type` is 101, for the homage that every player may pay the champion once a day. */
  CS_CROSS_REQUESTMOBAI: { type: 'int32' },
  /** The first one is 101 when the player has paid homage today, else 0. */
  SC_CROSS_WORSHIPSTATUS: { flags: ['int32'] },

  /** `time` is when the stage ends, or when the next one begins, in seconds. */
  SC_CROSS_ACTSTATUS: { stageId: 'int32', open: 'uint8', time: 'int32' },
  /** Who stands best, the champion of the time before, how often it was held, and from which server to which. */
  SC_CROSS_ACTBTLINFO: {
    topThree: [winner],
    champion: winner,
    headline1: 'int32',
    headline2: 'int32',
    headline3: 'int32',
  },

  CS_CROSS_TESTMATCHPANEL: {},
  SC_CROSS_TESTMATCHPANEL: { players: [seat] },
  CS_CROSS_TESTCHALLEN: { pos: 'int32' },

  CS_CROSS_MASSELECTEPANEL: {},
  SC_CROSS_MASSELECTEPANEL: { players: [contestant] },
  CS_CROSS_FINALMATCHPANEL: {},
  SC_CROSS_FINALMATCHPANEL: { players: [contestant] },

  /** `kind` is 1 for the player's own games, 2 for those of the brackets; with `appendFlag` 2 they come on top. */
  SC_CROSS_BTLRESULTMSG: { kind: 'int32', appendFlag: 'int32', entries: [game] },
  CS_CROSS_LOOKBACKVIDEO: { id: 'string' },

  CS_CROSS_SERVERPLAYERSINFO: {},
  /** Those of the player's own server; `group` times 16 of all go on. */
  SC_CROSS_LOCALSERVERPLAYERSINFO: { players: [contestant], group: 'int32' },
  /** `type` is 1 for the matches in groups, 2 for the brackets. */
  SC_CROSS_BTLPLAYERLIST: { type: 'int32', players: [contestant] },

  CS_CROSS_MATCHGUESS: { infos: [guess] },
  SC_CROSS_MATCHGUESSINFO: { guesses: [guess] },
  CS_CROSS_GETGUESSAWARD: { id: 'int32' },
} as const satisfies Descriptions;

type CrossArena = typeof crossArena;
declare module '../Messages.ts' {
  interface Messages extends CrossArena {}
}
