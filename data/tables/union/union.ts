/** Guilds: how they grow, what members may give and learn, and the rebels that they fight. */
import { HeroConst } from '#data/const/HeroConst';
import { GUILD_MERIT, JADE, REFINE_STONE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { monsterStrengthAt } from '../fuben/campaign.ts';
import { journeyCoins, keysOf, numbered, range, times } from '../Rows.ts';
import type { AttrPair, GuildSkillRow, ParamRow, RewardRow, Row, TableData } from '../Tables.ts';

interface GuildLevelRow extends Row {
  maxMembers: number;
  /** To reach the next level; at the last one it is only a goal. */
  exp: number;
  /** Up to which members can learn the skills. */
  skillLevel: number;
}

interface RebelRow extends Row {
  /** 1 to 3, from the weakest to the strongest. */
  kind: number;
  /** With markup. */
  name: string;
  /** Seconds until it is back. */
  respawn: number;
  /** Places and who stands there. */
  monsters: readonly (readonly [pos: number, monster: number])[];
  /** Of the monster groups, how strong they are, and how many times the health of others they have. */
  group: number;
  strength: number;
  endurance: number;
  /** For whoever strikes it down. */
  rewardId: number;
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by level. */
    CORPS_FIG: GuildLevelRow;
    CORPS_REBEL_FIG: RebelRow;
  }
  interface GuildSkillRow {
    name: string;
    /** Of the next level, for whoever learns it. */
    cost: ItemCount;
    /** The window shows the first and the last. */
    effect: readonly AttrPair[];
  }
  interface PrivilegeRow {
    /** Fights against rebels a day. */
    rebelTimes: number;
  }
}

export const unionParameters = {
  /** Seconds after leaving a guild until the player may ask to join another one. */
  [PARAMETER.GUILD_PAUSE]: { value: [3600] },
  /** Most deputies, and most of the elite. */
  [PARAMETER.GUILD_OFFICERS]: { value: [2, 5] },
  /** Seconds without the captain after which members may impeach. */
  [PARAMETER.CAPTAIN_ABSENCE]: { value: [259_200] },
  /** Donations a day. */
  [PARAMETER.DONATIONS_A_DAY]: { value: [10] },
  /** What it costs to found a guild; honoured guests do it for nothing. */
  145: { value: [JADE, 300] },
} as const satisfies Record<number, ParamRow>;

// ---- levels

const TARGETS = [1000, 3000, 8000, 18_000, 36_000, 65_000, 110_000, 170_000, 250_000, 360_000];

// ---- skills

const { ATTR } = HeroConst;
const SKILL_LEVELS = 20;
/** Of each type, by hundreds. */
export const skillId = (type: number, level: number): number => 100 * type + level;

/** What a level of each gives. A tenth of a percent of any rate is worth as much power as 75 points of attack. */
const SKILLS: Readonly<Record<number, readonly [name: string, attrs: readonly AttrPair[]]>> = {
  1: [
    '破锋术',
    [
      [ATTR.ATT_P, 30],
      [ATTR.ATT_M, 30],
      [ATTR.CRIT_RATE, 5],
    ],
  ],
  2: [
    '厚土术',
    [
      [ATTR.DEF_P, 15],
      [ATTR.DEF_M, 15],
    ],
  ],
  3: [
    '回春术',
    [
      [ATTR.HP, 300],
      [ATTR.TENACITY, 5],
    ],
  ],
  4: [
    '疾风术',
    [
      [ATTR.HIT_RATE, 5],
      [ATTR.DODGE_RATE, 5],
    ],
  ],
};

const skillRow = (type: number, level: number): GuildSkillRow => {
  const [name, attrs] = SKILLS[type] ?? ['', []];
  return { type, level, name, cost: [GUILD_MERIT, 60 * (level + 1)], effect: times(attrs, level) };
};

export const skillTypes = keysOf(SKILLS);

// ---- rebels

const FIRST_GROUP = 901;
const FIRST_REWARD = 3400;
/** Countdowns show minutes and seconds alone. */
const MINUTE = 60;

const REBELS = [
  { name: '碧狐锤将', monster: 61_012, stage: 40, respawn: 20 * MINUTE, endurance: 25 },
  { name: '九尾蛮王', monster: 61_023, stage: 220, respawn: 40 * MINUTE, endurance: 70 },
  { name: '混世魔将', monster: 61_024, stage: 480, respawn: 59 * MINUTE, endurance: 120 },
] as const;

/** Each stands alone. */
export const rebelGroups: Readonly<
  Record<number, { boss: number; members: readonly (readonly [number, number])[] }>
> = Object.fromEntries(
  REBELS.map(({ monster }, i) => [FIRST_GROUP + i, { boss: monster, members: [[2, monster]] as const }]),
);

export const rebelRewards: Readonly<Record<number, Omit<RewardRow, 'id'>>> = Object.fromEntries(
  REBELS.map((_, i) => [
    FIRST_REWARD + i,
    {
      rewards: [
        [GUILD_MERIT, 150 * (i + 1)],
        [JADE, 20 * (i + 1)],
        journeyCoins(30 * (i + 1)),
        [REFINE_STONE, 5 * (i + 1)],
      ],
    },
  ]),
);

export const tables = {
  CORPS_FIG: numbered(
    TARGETS.map((exp, i) => ({
      exp,
      maxMembers: 20 + 2 * i,
      skillLevel: Math.min(SKILL_LEVELS, 2 * (i + 1)),
    })),
  ),
  CORPS_SKILL_FIG: Object.fromEntries(
    skillTypes.flatMap(type =>
      range(0, SKILL_LEVELS).map(level => [skillId(type, level), skillRow(type, level)]),
    ),
  ),
  CORPS_REBEL_FIG: numbered(
    REBELS.map(({ name, monster, stage, respawn, endurance }, i) => ({
      kind: i + 1,
      name,
      respawn,
      endurance,
      monsters: [[2, monster]] as const,
      group: FIRST_GROUP + i,
      strength: monsterStrengthAt(stage),
      rewardId: FIRST_REWARD + i,
    })),
  ),
} satisfies TableData;
