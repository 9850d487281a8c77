/** The dungeons that give materials every day: five kinds, each with ten difficulties that the campaign opens. */

import { CarbonConst } from '#data/const/CarbonConst';
import { JADE, MOUNT_HERB, MOUNT_PILL, REFINE_STONE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, journeyInsight, range } from '../Rows.ts';
import { priceIn } from '../shop/Worth.ts';
import type { ItemCount, ParamRow, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';
import type { Habitat } from './Dwellers.ts';
import { bandAt } from './monsters.ts';

declare module '../Tables.ts' {
  interface DailyDungeonRow {
    /** From 1 within the kind. */
    difficulty: number;
    /** 2 for a stage of the campaign, and the one that has to be won. */
    requirement: readonly [kind: number, stage: number];
    /** The place, and after the dot what it is known for. */
    dungeonName: string;
    description: string;
    dungeonRewards: readonly ItemCount[];
    /** Rows of the monster groups, wave by wave. */
    battleIds: readonly number[];
    strength: number;
  }
}

const KIND = CarbonConst.MATERIAL_KIND;
const KINDS = [KIND.EXP, KIND.COIN, KIND.STEP, KIND.REFINE, KIND.STONE];

const STAGE_WON = 2;
const DIFFICULTIES = range(1, 10);
/** The first opens together with the dungeons themselves. */
const stageOf = (difficulty: number) => 24 + 60 * (difficulty - 1);

const GEMS = [200_311, 200_312, 200_313];

interface Place {
  name: string;
  text: string;
  /** Where its monsters come from. */
  habitat: Habitat;
  rewards: (difficulty: number) => readonly ItemCount[];
}

const places: Record<(typeof KINDS)[number], Place> = {
  [KIND.EXP]: {
    name: '悟道石窟·修为',
    text: '石壁上留着先贤的修行心得',
    habitat: '悟道石窟',
    rewards: n => [journeyInsight(100 + 10 * n)],
  },
  [KIND.COIN]: {
    name: '聚宝秘库·铜贝',
    text: '山贼把劫来的铜贝都藏在了这里',
    habitat: '聚宝秘库',
    rewards: n => [journeyCoins(50 + 10 * n)],
  },
  [KIND.STEP]: {
    name: '百兽山林·坐骑',
    text: '林中灵草遍地，最得坐骑喜爱',
    habitat: '听雨林',
    rewards: n => [
      [MOUNT_HERB, 10 * n],
      [MOUNT_PILL, 2 * n],
    ],
  },
  [KIND.REFINE]: {
    name: '地火熔炉·精炼',
    text: '地火千年不熄，炉边堆着精炼石',
    habitat: '流火原',
    rewards: n => [[REFINE_STONE, 12 * n]],
  },
  [KIND.STONE]: {
    name: '流光矿洞·宝石',
    text: '矿脉深处，宝石自己会发光',
    habitat: '流光矿洞',
    rewards: n => GEMS.map(gem => [gem, 2 * n]),
  },
};

/** 101 is the first difficulty of the first kind. */
const idOf = (kind: number, difficulty: number) => 100 * kind + difficulty;

export const dailyParameters = {
  /** Attempts a day at each kind of daily dungeon. */
  [PARAMETER.MATERIAL_ATTEMPTS]: { value: KINDS.map(kind => [kind, 2]) },
  /** What a further attempt costs: its kind, the item, how many of it. The easiest one is worth it, all others more. */
  [PARAMETER.MATERIAL_PRICES]: {
    value: KINDS.map(kind => [kind, ...priceIn(JADE, places[kind].rewards(1))]),
  },
  /** The player's level from which on they can be swept. */
  291: { value: [30] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  DAILY_FIGHT_FIG: Object.fromEntries(
    KINDS.flatMap(kind =>
      DIFFICULTIES.map(difficulty => {
        const { habitat, name, rewards, text } = places[kind];
        const stage = stageOf(difficulty);
        return [
          idOf(kind, difficulty),
          {
            kind,
            difficulty,
            dungeonName: name,
            description: text,
            dungeonRewards: rewards(difficulty),
            requirement: [STAGE_WON, stage] as const,
            battleIds: [bandAt(habitat, stage)],
            // Whoever has won the stage can win here.
            strength: 0.85 * monsterStrengthAt(stage),
          },
        ];
      }),
    ),
  ),
} satisfies TableData;
