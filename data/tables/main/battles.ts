/** How battles are fought, by battle type, and what the simulation reads of the tables of others. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { fury } from '../hero/buffs.ts';
import type { ParamRow, Row, TableData } from '../Tables.ts';

/** Keyed by battle type. */
interface BattleTypeRow extends Row {
  /** 20 when empty. The own side has lost after the last. */
  maxRounds?: number;
  /** A round and the buffs that the battlefield gives as it begins. */
  roundBuffs?: readonly (readonly number[])[];
  /** Whether the player can speed it up, and skip it. */
  speed?: 0 | 1;
  skip?: 0 | 1;
}

/** How something flies from a fighter to its targets. */
interface AttackEffectRow extends Row {
  /** Of the fighter's figure, instead of the usual movement. */
  label?: string;
  /** Milliseconds, or `distance` for as long as the way takes. */
  flight: string;
  /** Points of the battlefield in a second. */
  speed?: number;
  /** One for each target, so many milliseconds apart. */
  perTarget?: 0 | 1;
  interval?: number;
}

declare module '../Tables.ts' {
  interface HeroRow {
    /** 1 fights hand to hand, 2 from afar. */
    rangeClass?: 1 | 2;
    /** Energy as the battle begins, where the server does not say it. */
    startEnergy?: number;
    /** A row of the passive skills. */
    passive?: number;
  }
  interface SkillRow {
    /** One of `BattleConst.TARGET`. */
    target?: number;
    targetCount?: number;
    /** In the battle's points. */
    range?: number;
    /** Milliseconds from the beginning of the movement to the hit. */
    castTime?: number;
    neverMiss?: 0 | 1;
    /** A row of the attack effects, for what flies. */
    effect?: number;
    /** The look of the hit, and its sound. */
    effectId?: string;
    sound?: string;
    /** Something that looks like the hit flies to the first target. */
    missile?: 0 | 1;
    /** Of a god's skill: what fills the screen, and the gods who cast it together. */
    scene?: string;
    gods?: readonly number[];
  }
  interface Tables {
    BATTLE_FIG: BattleTypeRow;
    /** The battle of the opening story: who joins either side, on which places, and after how many milliseconds. */
    OPEN_DUP_FIG: Row & {
      ownTime: number;
      owns: readonly (readonly [place: number, monster: number])[];
      enemyTime: number;
      enemies: readonly (readonly [place: number, monster: number])[];
    };
    ATTACK_EFFECTS_FIG: AttackEffectRow;
    /** Keyed by beast and grade. */
    MYTHICAL_MONSTER_LVUP_FIG: Row & {
      /** The first list is for battles. */
      buffs?: readonly (readonly number[])[];
      /** To the next step of another player's divine beast. */
      cost?: readonly ItemCount[];
    };
  }
}

/** In which order a fighter looks at the places of the enemies: those opposite first, the front before the back. */
const FROM_LEFT = [1, 2, 3, 4, 5, 6];
const FROM_MIDDLE = [2, 1, 3, 5, 4, 6];
const FROM_RIGHT = [3, 2, 1, 6, 5, 4];

/** Rows of the parameters. */
export const battleParameters = {
  /** For the six places of a side. */
  9: { value: FROM_LEFT },
  10: { value: FROM_MIDDLE },
  11: { value: FROM_RIGHT },
  12: { value: FROM_LEFT },
  13: { value: FROM_MIDDLE },
  14: { value: FROM_RIGHT },
  /** What heartening adds to attributes each time: a twentieth of both attacks. */
  15: {
    value: [
      [HeroConst.ATTR.ATT_P_PER, 500],
      [HeroConst.ATTR.ATT_M_PER, 500],
    ],
  },
  /** Ten-thousandths of an attack that defence can only weaken: between heroes, and with monsters. */
  16: { value: [5000] },
  17: { value: [5000] },
  /** Seconds after which the pets of a side help: usually, and in battles between players. */
  18: { value: [10, 20, 30] },
  19: { value: [5, 15, 25] },
  /** Seconds for each wave, where they are counted. */
  20: { value: [60] },
  /**
   * So many battles in a row may be lost before the next ones no longer follow by themselves. The first defeat already says
   * what makes the heroes stronger.
   */
  1869: { value: [0] },
} as const satisfies Record<number, ParamRow>;

const { BATTLE_TYPE } = BattleConst;
const { Boss, Union_Fight, PALACE_MON, PALACE_BOSS, PALACE_PVP, TEAM_FUBEN } = BATTLE_TYPE;
const { ALIEN_PLANES, Arena_HuiFang, DEVIL_COMES } = BATTLE_TYPE;

/** Of a boss that all players share, everybody sees every blow. */
const SHARED_BOSS: BattleTypeRow = { maxRounds: 30, speed: 1 };
/** Several times a day, and decided as it begins. */
const OFTEN_FOUGHT: BattleTypeRow = { ...SHARED_BOSS, skip: 1 };
/**
 * Fighters bring many times their health, and hit harder and harder; else no attacker would win in time. Elsewhere the server
 * lets them bring only what can be fought through (`server/battle/Pace.ts`): there, whoever strikes first after the second round
 * would win.
 */
const LONG: BattleTypeRow = {
  speed: 1,
  skip: 1,
  roundBuffs: [2, 4, 6, 8, 10, 12, 14, 16, 18].map(round => [round, fury.id]),
};
/** Several players see them at once. */
const TOGETHER: BattleTypeRow = { maxRounds: 20 };
const IN_PALACE: BattleTypeRow = { ...TOGETHER, speed: 1, skip: 1 };

const battleRows: Readonly<Record<number, BattleTypeRow>> = {
  ...Object.fromEntries(Object.values(BATTLE_TYPE).map(type => [type, { speed: 1, skip: 1 }])),
  ...Object.fromEntries([DEVIL_COMES, ALIEN_PLANES].map(type => [type, SHARED_BOSS])),
  [Boss]: OFTEN_FOUGHT,
  [Arena_HuiFang]: LONG,
  [TEAM_FUBEN]: TOGETHER,
  // One after the other, for half an hour.
  [Union_Fight]: { ...TOGETHER, speed: 1, skip: 1 },
  ...Object.fromEntries([PALACE_MON, PALACE_BOSS, PALACE_PVP].map(type => [type, IN_PALACE])),
};

const storyRows = {
  1: {
    ownTime: 4000,
    owns: [
      [4, 61_002],
      [6, 61_003],
    ],
    enemyTime: 8000,
    enemies: [[5, 61_004]],
  },
} as const;

export const tables = { BATTLE_FIG: battleRows, OPEN_DUP_FIG: storyRows } satisfies TableData;
