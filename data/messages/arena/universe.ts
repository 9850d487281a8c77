/** The world maps on which players of many servers meet, and how they help each other through the trial before them. */
import type { Descriptions, Fields } from '../Messages.ts';

/** Somebody on a map. `state` is of `ArenaConst.INTRUDER_STATE`, `side` of `ArenaConst.ORIGIN`, `hp` is per cent. */
const mapUnit = {
  roleId: 'int64',
  serverId: 'int32',
  name: 'string',
  motto: 'string',
  camp: 'int32',
  /** Its official post; 0 for none. */
  post: 'int32',
  /** In seconds; until then it may be attacked by anybody. */
  redUntil: 'int32',
  state: 'uint8',
  side: 'uint8',
  hp: 'int32',
  attacksLeft: 'int32',
  /** A figure of its own; 0 for that of the player. */
  modelId: 'int32',
  level: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
  lookId: 'int32',
} as const satisfies Fields;

const helper = {
  roleId: 'int64',
  serverId: 'int32',
  name: 'string',
  level: 'int32',
  faceId: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
  lookId: 'int32',
} as const satisfies Fields;

/** Times are seconds of the server. */
export const universe = {
  /** `type` is of `ArenaConst.MAP_SWITCH`. */
  CS_UNIVERSE_ENTER_QUIT: { mapId: 'int32', type: 'int32' },
  /** Map 0 for a player who is on none. */
  SC_UNIVERSE_DATA: {
    mapId: 'int32',
    reentryUntil: 'int32',
    /** It lets the player in once for nothing. */
    paidMapId: 'int32',
    resetFlag: 'uint8',
    postChallengesLeft: 'int32',
    /** Official posts of the player's centre. */
    postCount: 'int32',
    monsterChallengesLeft: 'int32',
    timesType3: 'int32',
    timesType5: 'int32',
    timesType6: 'int32',
    tasks: [{ taskId: 'int32', state: 'uint8', openTime: 'int32', timesLeft: 'int32' }],
    danTime: 'int32',
    danState: 'uint8',
    danBuysLeft: 'int32',
  },
  /** Of `ArenaConst.MAP_UNITS`. */
  CS_UNIVERSE_PLAYER_CHANGE: { type: 'int32' },
  /** `type` 4 and 5 are of the devils' coming, all or more of them; 6 adds to a world map. */
  SC_UNIVERSE_PLAYER_UPDATE: { type: 'int32', units: [mapUnit] },
  /** Their health and state alone. */
  SC_INVASION_PLAYER_UPDATE: { units: [{ id: 'int64', state: 'uint8', hp: 'int32' }] },
  /** Of `ArenaConst.MAP_ACT`. */
  CS_UNIVERSE_OPERATE: { type: 'int32', id: 'int64', value: 'int32' },
  SC_UNIVERSE_TIP: { type: 'int32', result: 'int32', seconds: 'int32' },
  CS_UNIVERSE_LOG: {},
  SC_UNIVERSE_LOG: {
    lines: [
      {
        time: 'int32',
        kind: 'int32',
        actorName: 'string',
        targetName: 'string',
        mapId: 'int32',
        postId: 'int32',
        value: 'int64',
      },
    ],
  },

  CS_UNIVERSE_TASK_OPERATE: { taskId: 'int32', type: 'int32' },
  CS_UNIVERSE_JIE_DAN: { type: 'int32' },
  CS_UNIVERSE_JOB: { type: 'int32', id: 'int32' },
  SC_UNIVERSE_JOB_INFO: {
    posts: [{ postId: 'int32', holderId: 'int64', holderName: 'string', holderServerId: 'int32' }],
    officialNumber: 'int32',
    postChallengesLeft: 'int32',
    postCount: 'int32',
  },
  CS_UNIVERSE_TURN_REWARD: { id: 'int32', type: 'int32' },
  SC_UNIVERSE_TURN: { drawId: 'int32', count: 'int32' },
  CS_UNIVERSE_ATTR_RESET: { vType: ['int32'] },

  // ---- help through the trial

  CS_UNIVERSE_HELP_INFO: {},
  SC_UNIVERSE_HELP_INFO: {
    state: 'int32',
    endTime: 'int32',
    trials: [{ trialId: 'int32', state: 'int32' }],
  },
  CS_UNIVERSE_GET_SEEKER: { index: 'int32' },
  SC_UNIVERSE_SEEKER: { players: [helper], pageCount: 'int32', page: 'int32' },
  /** `type` is of `ArenaConst.FIND_HELP`. */
  CS_UNIVERSE_FIND: { type: 'int32', name: 'string' },
  SC_UNIVERSE_FINDINFO: { type: 'int32', players: [helper] },
  /** Of whoever helps (`ArenaConst.GIVE_HELP`), and of whoever is helped (`ASK_HELP`). */
  CS_UNIVERSE_HELP: { type: 'int32', peerRid: 'int64' },
  CS_UNIVERSE_SEEK_HELP: { type: 'int32', peerRid: 'int64' },
  /** Somebody asks the player for help; somebody offers it. */
  SC_UNIVERSE_ASSIGN_HELP: { ...helper, expireTime: 'int32' },
  SC_UNIVERSE_ASSIGN_BEHELP: { ...helper, expireTime: 'int32' },
} as const satisfies Descriptions;

type Universe = typeof universe;
declare module '../Messages.ts' {
  interface Messages extends Universe {}
}
