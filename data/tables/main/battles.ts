/** How battles are fought, by battle type, and what the simulation reads of the tables of others. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { FURIOUS_ROUND, fury } from '../hero/buffs.ts';
import { range } from '../Rows.ts';
import type { ParamRow, Row, TableData } from '../Tables.ts';

/** Keyed by battle type. */
interface BattleTypeRow extends Row {
  /** 20 when empty. The own side has lost after the last. */
  maxRounds?: number;
  /** A round and the buffs that the battlefield gives as it begins. */
  roundBuffs?: readonly (readonly number[])[];
  /**
   * So many blows until the weaker side has fallen, all its waves together: between players, and with monsters, of whom one stands
   * longer than all others. Without it, everybody fights with all of his health.
   */
  blows?: readonly [players: number, monsters: number];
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
const { ALIEN_PLANES, Boss, COMBINED_BOSS, DEVIL_COMES, PALACE_BOSS, TEAM_FUBEN, Union_Mijing } = BATTLE_TYPE;

const LAST_ROUND = 20;
/**
 * How long battles last is decided here, for all of them: some 25 seconds, and never much more than a minute. What makes players
 * strong gives more health than attack, so the server lets both sides bring only what so many blows can fight through
 * (`server/battle/Pace.ts`). Whom healers keep alive beyond that meets harder blows with every round.
 *
 * A round takes ten seconds as long as nobody has fallen. So great skills come with the third one (`ENERGY` in `skills.ts`), and
 * stuns hold for one (`ROUND` in `buffs.ts`).
 */
const PACE: BattleTypeRow = {
  maxRounds: LAST_ROUND,
  blows: [33, 29],
  roundBuffs: range(FURIOUS_ROUND, LAST_ROUND).map(round => [round, fury.id]),
};
const AT_WILL = { speed: 1, skip: 1 } as const;

/** Of rebels, and of bosses that many strike, everybody takes away as much as he can. */
const FOR_DAMAGE: BattleTypeRow = { maxRounds: LAST_ROUND, ...AT_WILL };
/** Of a boss that all players share, everybody sees every blow. */
const SHARED_BOSS: BattleTypeRow = { maxRounds: 30, speed: 1 };

const battleRows: Readonly<Record<number, BattleTypeRow>> = {
  ...Object.fromEntries(Object.values(BATTLE_TYPE).map(type => [type, { ...PACE, ...AT_WILL }])),
  ...Object.fromEntries([COMBINED_BOSS, PALACE_BOSS, Union_Mijing].map(type => [type, FOR_DAMAGE])),
  ...Object.fromEntries([DEVIL_COMES, ALIEN_PLANES].map(type => [type, SHARED_BOSS])),
  // Several times a day, and decided as it begins.
  [Boss]: { ...SHARED_BOSS, skip: 1 },
  // Several players see it at once.
  [TEAM_FUBEN]: PACE,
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
