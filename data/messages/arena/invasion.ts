/** The alien invasion: centres that players defend or invade, and the planes that fight for them. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `planeKey` is the centre that it belongs to. */
const plane = {
  planeKey: 'int32',
  targetCentreId: 'int32',
  hp: 'int64',
  maxHp: 'int64',
} as const satisfies Fields;

const logLine = {
  time: 'int32',
  kind: 'int32',
  centreId: 'int32',
  name: 'string',
  count: 'int32',
  secondName: 'string',
  secondCentreId: 'int32',
} as const satisfies Fields;

/** Where the player stands: centre 0 for who does not invade, map 0 for the centre's hub. */
const position = { centreId: 'int32', mapId: 'int32', stayEnd: 'int32' } as const satisfies Fields;

/** Times are seconds of the server. */
export const invasion = {
  CS_ALIEN_CROSS_INFO: {},
  SC_ALIEN_CROSS_INFO: {
    startTime: 'int32',
    endTime: 'int32',
    ownCentreId: 'int32',
    centres: [{ centreId: 'int32', score: 'int64' }],
    planes: [plane],
    summaryNumber1: 'int32',
    summaryNumber2: 'int32',
    /** Of the last event, one by each kind of rank. */
    bestPlayers: [
      {
        roleId: 'int64',
        serverId: 'int32',
        name: 'string',
        value: 'int64',
        rankKind: 'int32',
        haloId: 'int32',
        appearanceId: 'int32',
      },
    ],
    bestCentreId: 'int32',
    bestCentreScore: 'int64',
  },
  SC_CORE_UPDATE: { planes: [plane] },

  CS_ALIEN_CROSS_PLENAS: { center_id: 'int32' },
  /** `type` is of `ArenaConst.MAP_SWITCH`. */
  CS_ALIEN_CROSS_MAP: { mapId: 'int32', type: 'int32' },
  SC_ALIEN_INVASION_INFO: {
    ...position,
    woundEnd: 'int32',
    score: 'int32',
    buffIds: ['int32'],
    woundNumber: 'int32',
    woundName: 'string',
  },
  SC_ALIEN_INVASION_MAP: position,
  /** The player was badly wounded as a defender. */
  SC_DEFANSE_UPDATE: { endTime: 'int32', name: 'string' },
  SC_INVASION_BATTLE_END: {},
  SC_INVASION_PLANES_DIE: { battleId: 'int32' },
  SC_ALIEN_SINGLE_RESULT: {
    centreId: 'int32',
    value1: 'int32',
    value2: 'int32',
    value3: 'int32',
    value4: 'int32',
    score: 'int32',
  },

  CS_OFFICIAL_INFO: { center_id: 'int32' },
  SC_YJRQ_OFFICIAL_POWER: {
    number1: 'int32',
    number2: 'int32',
    players: [{ roleId: 'int64', serverId: 'int32', name: 'string' }],
  },
  /** Of `ArenaConst.INVASION_RANK`. */
  CS_ALIEN_CROSS_RANK: { type: 'int32' },
  SC_ALIEN_CROSS_RANK: {
    type: 'int32',
    centres: [{ centreId: 'int32', value: 'int64' }],
    players: [
      {
        roleId: 'int64',
        serverId: 'int32',
        name: 'string',
        centreId: 'int32',
        value: 'int64',
        figureKind: 'uint8',
        figureClass: 'uint8',
        headId: 'int32',
        headFrame: 'int32',
      },
    ],
  },
  CS_ALIEN_GETREWARD_TASK: { id: 'int32' },
  /** In the order of the tasks: 0 open, 1 to be claimed, 2 claimed. */
  SC_ALIEN_TASK_INFO: { flags: ['int32'] },
  CS_GETAILEN_LOGS: {},
  SC_ALIEN_LOGS: { logA: [logLine], logB: [logLine] },

  CS_PLANES_INFO: {},
  SC_PLANES_INFO: {
    level: 'int32',
    exp: 'int32',
    stage: 'int32',
    energy: 'int32',
    upgradesToday: 'int32',
    stageProgress: 'int32',
    dayRewardState: 'uint8',
  },
  /** Of `ArenaConst.PLANES_ACT`. */
  CS_PLANES_UPGRADE: { type: 'int32' },
} as const satisfies Descriptions;

type Invasion = typeof invasion;
declare module '../Messages.ts' {
  interface Messages extends Invasion {}
}
