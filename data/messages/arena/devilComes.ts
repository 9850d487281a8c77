/** The devils' coming: one boss against whom all players fight, on five sides. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `state` is 0 outside of the event, and 2 while nobody may attack. */
const boss = {
  bossId: 'int32',
  level: 'int32',
  secondsLeft: 'int32',
  state: 'uint8',
  hp: 'int64',
  maxHp: 'int64',
  bossCount: 'int32',
} as const satisfies Fields;

/** An attack, or with an item a reward. */
const logLine = {
  time: 'int32',
  level: 'int32',
  bossCount: 'int32',
  name: 'string',
  itemId: 'int32',
  itemCount: 'int32',
  count: 'int32',
  value: 'int64',
} as const satisfies Fields;

export const devilComes = {
  CS_DEVIL_COMES_INFO: {},
  SC_DEVIL_COMES_DATAS: {
    ...boss,
    value: 'int64',
    attacksLeft: 'int32',
    attacksBought: 'int32',
    /** In seconds. */
    nextAttackTime: 'int32',
    /** 1 to 5; 0 until the player has chosen. */
    side: 'uint8',
    taskProgress: 'int32',
    sideChampions: [{ side: 'uint8', roleId: 'int64', serverId: 'int32', name: 'string', value: 'int64' }],
    /** By place: 0 in progress, 1 to be claimed, 2 claimed. */
    taskFlagsA: ['int32'],
    taskFlagsB: ['int32'],
  },
  SC_DEVIL_COMES_BOSSINFO: boss,
  CS_DEVIL_COMES_BATTLE: { bossId: 'int32' },
  CS_DEVIL_COMES_BUYCOUNT: { num: 'int32' },
  CS_DEVIL_COMES_CHOOSETYPE: { group: 'int32' },
  CS_DEVIL_COMES_TASK: { type: 'int32', id: 'int32' },
  /** Of everybody, and the player's own. */
  SC_DEVIL_COMES_LOGS: { logA: [logLine], logB: [logLine] },
  /** 11 to 15 and 21 to 25 for the players of each side, 30 for guilds. */
  CS_DEVIL_COMES_RANK: { type: 'int32' },
  SC_DEVIL_COMES_RANK: {
    type: 'int32',
    players: [
      {
        roleId: 'int64',
        serverId: 'int32',
        name: 'string',
        value: 'int64',
        headId: 'int32',
        headFrame: 'int32',
        figureKind: 'uint8',
        figureClass: 'uint8',
      },
    ],
    guilds: [{ flagId: 'int32', serverId: 'int32', name: 'string', value: 'int64' }],
    ownRank: 'int32',
    ownValue: 'int64',
  },
} as const satisfies Descriptions;

type DevilComes = typeof devilComes;
declare module '../Messages.ts' {
  interface Messages extends DevilComes {}
}
