/** The bosses that all players of a server share. */
import type { Descriptions, Fields } from '../Messages.ts';

const boss = {
  level: 'int32',
  /** Until it comes back. */
  remainSeconds: 'int32',
  /** Of the world boss: 0 away, 1 there, 2 beaten. In the field: 0 unhurt, 1 fought, 2 dead. */
  state: 'uint8',
} as const satisfies Fields;

const attacker = { playerId: 'int64', name: 'string', damage: 'int64' } as const satisfies Fields;

export const bossStatus = {
  bossId: 'int32',
  ...boss,
  currentHp: 'int64',
  /** Players who fight it now. */
  attackerCount: 'int32',
  /** The best first. */
  rankList: [{ rank: 'int32', ...attacker }],
  ownEntry: { rank: 'int32', damage: 'int64' },
  /** Without damage there is none. */
  lastAttacker: attacker,
} as const satisfies Fields;

/** Fights in the field that the player has left, and the second when the next one comes back. */
const fieldTimes = { timesLeft: 'int32', refreshTime: 'int32' } as const satisfies Fields;

export const bosses = {
  SC_BOSS_INFO: {
    bosses: [{ id: 'int32', ...boss }],
    field: fieldTimes,
    /** Fights with the world boss, and how often the player was heartened for them. */
    timesLeft: 'int32',
    timesBought: 'int32',
    inspireCount: 'int32',
  },
  SC_BOSS_TIMES_RESET: fieldTimes,

  CS_BOSS_DAMAGE_RANK: {},
  SC_BOSS_DAMAGE_RANK: { bosses: [bossStatus] },

  CS_BOSS_BUY_TIMES: { times: 'int32' },
  CS_BOSS_GUWU: { bossId: 'int32', playerId: 'int64' },

  /**
   * News for the battle with that boss on the screen, each for one frame of it. With frame 0, the health is what the boss would have
   * without that battle, whatever its frame is now.
   */
  SC_BOSS_GUWU_RESULT: { battleId: 'int32', frame: 'int32' },
  SC_BOSS_SYNC_HP: { battleId: 'int32', frame: 'int32', bossHp: 'int64' },
  /** It ends before its time: 0 when the boss has fallen to others, 1 when it has gone. */
  SC_BOSS_RESULT: { bossId: 'int32', result: 'uint8' },
} as const satisfies Descriptions;

type Bosses = typeof bosses;
declare module '../Messages.ts' {
  interface Messages extends Bosses {}
}
