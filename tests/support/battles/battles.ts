/** Battles between a few plain fighters, whose luck the test decides. */
import { HeroConst } from '#data/const/HeroConst';
import type { BuffRow, SkillRow, Tables } from '#data/tables/Tables';
import { Battle } from '#rules/battle/Battle';
import type { BattleFrame } from '#rules/battle/BattleFrame';
import type { BattleHero } from '#rules/battle/BattleHero';
import type { BattleHost } from '#rules/battle/BattleHost';
import type { BattleRecord, BattleSideRecord, CombatantRecord } from '#rules/battle/BattleRecord';
import type { Draw } from '#rules/battle/createSeededRandom';

const { ATT_P, ATT_M, HP, CUR_HP, HIT_RATE, SPEED } = HeroConst.ATTR;

export const NORMAL = 1;
export const ENERGY = 2;
/**
 * All fighters share this one row, as heroes and as monsters, so they differ only by what a test
 * gives them.
 */
const ROW_ID = 7;
/** Hits, but not critically, and gets a chance of one half. */
const PLAIN_LUCK = 0.5;

/** Fields of the record, and attributes by id. */
export type Fighter = Partial<Omit<CombatantRecord, 'attrs'>> & {
  attrs?: Record<number, number>;
  hp?: number;
};

/**
 * Tables by name and rows by key, with just the fields that a test needs.
 */
type Rows = { [Name in keyof Tables]?: Record<string, Partial<Tables[Name]>> };

export interface Fight extends Partial<Omit<BattleRecord, 'attacker' | 'defender'>> {
  own?: readonly Fighter[];
  enemies?: readonly Fighter[];
  /** Further waves of enemies. */
  waves?: readonly (readonly Fighter[])[];
  ownStandbys?: readonly Fighter[];
  side?: Partial<BattleSideRecord>;
  enemySide?: Partial<BattleSideRecord>;
  normal?: Partial<SkillRow>;
  energy?: Partial<SkillRow>;
  buffs?: Record<number, Partial<BuffRow>>;
  tables?: Rows;
  luck?: Draw;
  host?: Partial<BattleHost>;
}

/** 1,000 health, attack 100, no defence, speed 100; a normal attack takes 99 from another like it. */
export function fighter({ attrs = {}, hp = 1000, ...rest }: Fighter, place: number): CombatantRecord {
  // Attributes are looked up by their id, so the array has gaps where none is set.
  const values: number[] = [];
  Object.assign(values, {
    [ATT_P]: 100,
    [ATT_M]: 100,
    [HP]: 1000,
    [CUR_HP]: hp,
    [HIT_RATE]: 1,
    [SPEED]: 100,
  });
  // Comes after the plain values, and so wins over them, even over the health given as hp. That
  // one sets only the current health: 300 makes a fighter with 300 of 1,000.
  Object.assign(values, attrs);
  // Places count from 0 and positions from 1, so the third of a list stands at 3 unless it names a
  // position itself.
  const pos = rest.pos ?? place + 1;
  return {
    pos,
    posBk: pos,
    id: ROW_ID,
    wakeLev: 0,
    buffIds: [],
    normalSkillId: NORMAL,
    energySkillId: ENERGY,
    ...rest,
    attrs: values,
  };
}

/**
 * Builds a battle from the few things that a test cares about and lets it run by time or to its
 * end. Left without options, it is a duel of two plain fighters.
 */
export class Fought {
  readonly battle: Battle;
  /** By the order of their places. */
  readonly own: readonly BattleHero[];
  readonly enemies: readonly BattleHero[];

  constructor(fight: Fight) {
    const { own = [{}], enemies = [{}], waves = [], ownStandbys = [], luck = () => PLAIN_LUCK } = fight;
    // The rest goes over the plain record below, so a test can set a seed or a time limit by name.
    // Attacker and defender are put in after it and are changed through the two sides instead.
    const { side, enemySide, normal, energy, buffs, tables, host, ...record } = fight;
    const row = { attackKind: 1, rangeClass: 1, skillId: NORMAL, skillId2: ENERGY, category: 0 } as const;
    // The tables of a test come last and replace whole tables: one that brings its own skills
    // loses the two given here.
    const rows: Rows = {
      HERO: { [ROW_ID]: row },
      MONSTER_FIG: { [ROW_ID]: row },
      SKILL_FIG: {
        [NORMAL]: { param: [10_000], ...normal },
        [ENERGY]: { param: [20_000], energy: 1000, ...energy },
      },
      BUFF_FIG: buffs ?? {},
      SYSTEM_PARAM_FIG: { 16: { value: [5000] }, 17: { value: [5000] } },
      ...tables,
    };
    const plainSide = { type: 1, roleId: 0, beastId: 0, beastGrade: 0, pets: [] };
    this.battle = new Battle(
      {
        battleType: 4,
        targetId: 1,
        seed: 1,
        battleKey: 9,
        rogueBuffs: [],
        bossFlag: 0,
        timeLimit: 0,
        sidesSwapped: false,
        lifeShare: 1,
        ...record,
        attacker: {
          ...plainSide,
          waves: [{ heros: own.map(fighter), standbys: ownStandbys.map(fighter) }],
          ...side,
        },
        defender: {
          ...plainSide,
          waves: [enemies, ...waves].map(wave => ({ heros: wave.map(fighter), standbys: [] })),
          ...enemySide,
        },
      },
      0,
      { getRow: (name, key) => rows[name]?.[key] as never, ...host },
    );
    this.own = this.battle.herosOf(false);
    this.enemies = this.battle.herosOf(true);
    // The battle and each fighter have a draw of their own, so luck has to be set on all of them,
    // and before the first step.
    for (const drawing of [this.battle, ...this.own, ...this.enemies])
      Object.assign(drawing, { randomDraw: luck });
  }

  /** Milliseconds of the battle; gives the frames. */
  run(time = 17): BattleFrame[] {
    const frames: BattleFrame[] = [];
    // A step takes 17 milliseconds, and a part of one counts as a whole: 100 makes six steps, 17 a
    // single one, and 0 none.
    for (let left = time; left > 0 && !this.battle.isFinished; left -= 17) {
      const frame = this.battle.step();
      // A step may bring no frame, so there can be fewer frames than steps.
      if (frame) frames.push(frame);
    }
    return frames;
  }

  /** To the end. */
  finish(): BattleFrame | undefined {
    // In this mode a single step fights out all that is left. The mode stays on afterwards.
    this.battle.host.instantMode = true;
    return this.battle.step();
  }
}

export const fight = (options: Fight = {}): Fought => new Fought(options);
