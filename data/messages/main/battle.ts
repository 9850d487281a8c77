/** Battles: how they begin and end, and what the heroes earn meanwhile. */
import type { Descriptions, Fields } from '../Messages.ts';

/** The god that fights beside a hero; id 0 for none. */
const god = {
  id: 'int32',
  attack: 'int64',
  defence: 'int64',
  support: 'int64',
  /** What it casts as the battle begins, and once with an action of the hero; 0 for nothing. */
  startSkillId: 'int32',
  actionSkillId: 'int32',
} as const satisfies Fields;

const fighter = {
  pos: 'uint8',
  id: 'int32',
  /** By type of `HeroConst.ATTR`, rates in ten-thousandths; 2000 is the health that is left. */
  attrs: [{ type: 'int32', value: 'int64' }],
  wakeLev: 'int32',
  star: 'int32',
  normalSkillId: 'int32',
  energySkillId: 'int32',
  buffIds: ['int32'],
  buffListA: ['int32'],
  buffListB: ['int32'],
  pendingBuffIds: ['int32'],
  transformId: 'int32',
  transformStar: 'int32',
  talentLevel: 'int32',
  god,
} as const satisfies Fields;

const side = {
  /** 1 for the heroes of a player. */
  type: 'uint8',
  roleId: 'int64',
  waves: [{ heros: [fighter], standbys: [fighter] }],
  beastId: 'int32',
  beastGrade: 'int32',
  pets: [{ pos: 'uint8', id: 'int32', buffIds: ['int32'] }],
} as const satisfies Fields;

const gain = { itemId: 'int32', count: 'int64' } as const satisfies Fields;

export const battle = {
  /** `type` is the battle type, `id` what is fought for. The boss flag is 1 for the boss of a stage. */
  CS_BATTLE_CAMPAIGN: { type: 'int32', id: 'int32', bossFlag: 'uint8', autoFlag: 'uint8' },
  /** A boss that fights everybody; the battle begins with the reply. */
  CS_BATTLE_BOSS: { bossId: 'int32' },
  SC_BATTLE_DATA: {
    battleType: 'int32',
    targetId: 'int32',
    seed: 'int32',
    battleKey: 'int32',
    bossFlag: 'uint8',
    /** Seconds; 0 for none. */
    timeLimit: 'int32',
    /** The defender fights on the left. */
    sidesSwapped: 'bool',
    attacker: side,
    defender: side,
    rogueBuffs: [{ id: 'int32' }],
    /** How much of their life both sides bring, so that it can be fought through in good time; 0 counts as all of it. */
    lifeShare: 'double',
  },

  /** What the client has seen: 0 for a victory, 1 for a defeat. `time` in seconds, or as the battle type has it. */
  CS_BATTLE_END_RESULT: { result: 'uint8', battleKey: 'int32', round: 'int32', time: 'double' },
  /** What counts. */
  SC_BATTLE_RESULT: {
    result: 'uint8',
    type: 'int32',
    bossFlag: 'uint8',
    rewards: [gain],
    extraRewards: [gain],
    /** What they mean is up to the type of the battle. */
    extraValues: ['int32'],
  },
  SC_BATTLE_READY: {},

  /** The player leaves an unfinished battle, told by what it is fought for, or by its type. */
  CS_BATTLE_QUIT: { id: 'int32' },
  CS_BATTLE_BOSS_END: { battleType: 'int32' },

  /** Who the heroes on the other side belong to; the server is 0 for the player's own. */
  CS_BATTLE_GET_DEF_HERO: { id: 'int64', battleType: 'int32', serverId: 'int32' },
  /**
   * The first hero bears its player's name and, as `extra`, the figure that the player has chosen; each shows the halo
   * that it has put on, -1 for none.
   */
  SC_BATTLE_DEF_HERO: {
    list: [
      { roleId: 'int64', pos: 'uint8', id: 'int32', name: 'string', extra: 'int32', appearanceId: 'int32' },
    ],
  },

  /** For battles against a boss whose health the server keeps: 1 sets it, 2 heartens, 3 ends the battle. */
  SC_BATTLE_UPDATE_ACTION: { frameId: 'int32', type: 'uint8', value: 'int64' },

  CS_GET_GUAJI_INFO: {},
  /** Rates are for a minute. `idleStart` in seconds, when the earnings began to pile up. */
  SC_GET_GUAJI_INFO: {
    rate1002: 'int64',
    rate1004: 'int64',
    rate1003: 'int64',
    rewards: [gain],
    idleStart: 'int32',
    quickIdleUsed: 'int32',
  },
  CS_GET_GUAJI_REWARD: {},
  CS_GET_QUICK_GUAJI_REWARD: {},
} as const satisfies Descriptions;

type Battle = typeof battle;
declare module '../Messages.ts' {
  interface Messages extends Battle {}
}
