/** The devils' coming: one boss after the other, each stronger than the last, against five sides of players. */
import { HeroConst } from '#data/const/HeroConst';
import {
  AWAKENING_LOTUS,
  DIVINE_SHARD,
  GREAT_BREAK_STONE,
  JADE,
  MERIT,
  NODE_FLOWER,
} from '#data/const/items';
import { monsterStrengthAt } from '../fuben/campaign.ts';
import { energySkill, normalSkill, strengthOf } from '../hero/heroes.ts';
import { journeyCoins, range } from '../Rows.ts';
import type { ItemCount, RewardRow, RowOf, TableData } from '../Tables.ts';

declare module '../Tables.ts' {
  interface Tables {
    /** Row 1 alone. */
    XUKONG_BOSS_FIG: ScheduleRow & {
      /** With the level, the key of the boss's level. */
      bossId: number;
      /** Most attacks that wait for a player; one comes back after the other. */
      attacks: number;
      buy: readonly [item: number, price: number, aDay: number];
      /** What the event may bring. */
      show: readonly number[];
    };
    XUKONG_TASK_FIG: Row & {
      /** 1 for attacks of the player, 2 for devils that all have beaten. */
      kind: 1 | 2;
      /** Its place among the flags of its kind, from 1. */
      place: number;
      text: string;
      target: number;
      rewards: readonly ItemCount[];
    };
    /** By rank: 1 for all damage of a player, 2 for the best attack, 3 for guilds. */
    XUKONG_RANK_REWARD_FIG: RankRewardRow & { kind: 1 | 2 | 3 };
  }
}

const SOUL_PILLS = [AWAKENING_LOTUS, NODE_FLOWER, DIVINE_SHARD];

export const DEVIL = 20;
export const HIGHEST_DEVIL = 20;
const LEVELS = range(1, HIGHEST_DEVIL);

/** They take turns, and are their own figures. */
const devils = [
  { figure: 64_001, name: '无相天魔', skilledAs: 61_019 },
  { figure: 64_002, name: '惑心天魔', skilledAs: 61_022 },
  { figure: 64_003, name: '吞日天魔', skilledAs: 61_024 },
];
const devilOf = (level: number) => devils[(level - 1) % devils.length] as (typeof devils)[number];
const monsterOf = (level: number) => 630_000 + level;

const ofLevels = <Cells>(row: (level: number) => Cells): Record<number, Cells> =>
  Object.fromEntries(LEVELS.map(level => [monsterOf(level), row(level)]));

const QUALITY = 7;
/** Whose strength the first one has, by the stage of the campaign; each further one that of so many stages later. */
const [FIRST_STAGE, STAGES] = [200, 12];
/** At the first level; about two minutes of all who take part. */
const HEALTH = 110_000_000;
const HEALTH_GROWTH = 1.06;

export const devilMonsters = {
  /** The first one lends its name to all of them. */
  [DEVIL]: nameless(),
  ...ofLevels(level => devilRow(level)),
};

function devilRow(level: number): Omit<RowOf<'MONSTER_FIG'>, 'id'> {
  const { figure, name, skilledAs } = devilOf(level);
  const strength = 0.5 * monsterStrengthAt(FIRST_STAGE + STAGES * level);
  return {
    name,
    model: figure,
    quality: QUALITY,
    attackKind: 2,
    rangeClass: 1,
    skillId: normalSkill(skilledAs),
    skillId2: energySkill(skilledAs),
    attrs: [
      ...strengthOf('fighter', QUALITY, strength).filter(([attr]) => attr !== HeroConst.ATTR.HP),
      [HeroConst.ATTR.HP, Math.round(HEALTH * HEALTH_GROWTH ** (level - 1))],
      [HeroConst.ATTR.SPEED, 120],
    ],
  };
}

function nameless(): Omit<RowOf<'MONSTER_FIG'>, 'id'> {
  return { ...devilRow(1), name: '虚空天魔' };
}

export const devilGroups = ofLevels(level => ({
  boss: monsterOf(level),
  members: [[2, monsterOf(level)] as const],
}));

// ---- what they bring

const FIRST_REWARD = 74_000;

export const devilRewards: Readonly<Record<number, Omit<RewardRow, 'id'>>> = Object.fromEntries(
  LEVELS.map(level => [
    FIRST_REWARD + level,
    {
      rewards: [journeyCoins(45 + level), [MERIT, 60 + 5 * level]] as const,
    },
  ]),
);

export const devilLevels: Readonly<Record<string, Omit<RowOf<'BOSS_LEV_FIG'>, 'id'>>> = Object.fromEntries(
  LEVELS.map(level => [
    `${DEVIL}_${level}`,
    { rewardId: FIRST_REWARD + level, mapId: 1003, battleId: monsterOf(level) },
  ]),
);

const ATTACKS = [1, 3, 5, 8, 12];
const BEATEN = [1, 3, 5, 8, 12];

const PLACES = [
  [1, 1, 1],
  [2, 3, 0.7],
  [4, 10, 0.5],
  [11, 50, 0.3],
  [51, -1, 0.15],
] as const;

/** What the first place gets. */
const PRIZES: Readonly<Record<1 | 2 | 3, readonly ItemCount[]>> = {
  1: [
    [JADE, 600],
    [MERIT, 2000],
    [DIVINE_SHARD, 40],
  ],
  2: [
    [JADE, 400],
    [MERIT, 1200],
    [NODE_FLOWER, 40],
  ],
  3: [
    [JADE, 300],
    [MERIT, 1000],
    [GREAT_BREAK_STONE, 10],
  ],
};

const taskRewards = (step: number): ItemCount[] => [
  [JADE, 20 + 20 * step],
  [SOUL_PILLS[step % SOUL_PILLS.length] ?? 0, 2 + 2 * step],
];

export const tables = {
  XUKONG_BOSS_FIG: {
    1: {
      days: [1, 3, 5],
      hours: ['20:00:00', '21:00:00'],
      bossId: DEVIL,
      attacks: 5,
      buy: [JADE, 30, 10],
      show: [JADE, MERIT, ...SOUL_PILLS.slice(1), GREAT_BREAK_STONE],
    },
  },
  XUKONG_TASK_FIG: Object.fromEntries([
    ...ATTACKS.map((target, i) => [
      101 + i,
      {
        kind: 1 as const,
        place: i + 1,
        text: `讨伐天魔${target}次`,
        target,
        rewards: taskRewards(i),
      },
    ]),
    ...BEATEN.map((target, i) => [
      201 + i,
      {
        kind: 2 as const,
        place: i + 1,
        text: `五方修士合力击退${target}只天魔`,
        target,
        rewards: taskRewards(i + 1),
      },
    ]),
  ]),
  XUKONG_RANK_REWARD_FIG: Object.fromEntries(
    ([1, 2, 3] as const).flatMap(kind =>
      PLACES.map(([from, to, share], place) => [
        100 * kind + place + 1,
        {
          kind,
          rank: [from, to] as const,
          rewards: PRIZES[kind].map(([item, count]) => [item, Math.round(share * count)] as const),
        },
      ]),
    ),
  ),
} satisfies TableData;
