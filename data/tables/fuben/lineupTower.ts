/** The levels of the line-up tower: who is drawn up there, and what it brings to break their ranks. */
import { CarbonConst } from '#data/const/CarbonConst';
import { JADE, MERIT, MOUNT_HERB, STAR_IRON } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { byLevel, journeyCoins, range } from '../Rows.ts';
import type { ItemCount, ParamRow, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';
import { HABITATS, type Habitat } from './Dwellers.ts';
import { bandAt, tables as monsterTables } from './monsters.ts';

interface LineupLevelRow extends Row {
  /** Of the map, and after the dot the level's own. */
  name: string;
  /** Tells how the enemies stand. */
  description: string;
  /** A row of the monster groups, and how strong they are. */
  group: number;
  strength: number;
  clearRewards: readonly ItemCount[];
  sweepRewards: readonly ItemCount[];
  /** On some levels, for whoever has come so far. */
  goalRewards?: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    SECRET_REALM_FIG: LineupLevelRow;
  }
}

const { RSZL, MFZL, SKZL } = CarbonConst.LINEUP_MAP;

const LEVELS = range(1, 40);
const isGoal = (level: number) => level % 5 === 0;

/** What each map is known for, and whose ranks stand there by turns. */
const maps: Record<number, { name: string; treasure: number; armies: readonly Habitat[] }> = {
  [RSZL]: { name: '人神阵列', treasure: MOUNT_HERB, armies: ['封神战场', '九霄殿'] },
  [MFZL]: { name: '魔府阵列', treasure: 200_301, armies: ['残钟岭', '断魂崖'] },
  [SKZL]: { name: '时空阵列', treasure: 200_311, armies: ['太虚幻境', '星陨台'] },
};

/** The stage of the campaign where players are about as strong. It opens after the two hundredth. */
const stageOf = (map: number, level: number) => 170 + 8 * level + 10 * (map - 1);

const FRONT = 3;
const nameOf = (monster: number) => monsterTables.MONSTER_FIG[monster]?.name ?? '';

function ranksOf(group: number): string {
  const { members, boss } = monsterTables.MONSTER_GROUP_FIG[group] ?? { members: [], boss: 0 };
  const row = (isFront: boolean) =>
    members
      .filter(([place]) => place <= FRONT === isFront)
      .map(([, monster]) => nameOf(monster))
      .join('、') || '无人';
  return `主将　${nameOf(boss)}|前排　${row(true)}|后排　${row(false)}|先看清敌阵，再布阵迎战。`;
}

function levelRow(map: number, level: number): LineupLevelRow {
  const { name = '', treasure = 0, armies = [] } = maps[map] ?? {};
  const army = armies[(level - 1) % armies.length] ?? '封神战场';
  const leader = Math.floor((level - 1) / armies.length) % HABITATS[army].length;
  const group = bandAt(army, stageOf(map, level), leader);
  return {
    name: `${name}·第${level}阵`,
    description: ranksOf(group),
    group,
    strength: monsterStrengthAt(stageOf(map, level)),
    clearRewards: [
      [JADE, isGoal(level) ? 60 : 30],
      [MERIT, 100 + 10 * level],
      [treasure, 10 + level],
    ],
    sweepRewards: [journeyCoins(20 + 2 * level), [treasure, 5 + Math.ceil(level / 2)]],
    ...(isGoal(level) && {
      goalRewards: [
        [JADE, 20 * level],
        [MERIT, 50 * level],
        [STAR_IRON, Math.ceil(level / 4)],
      ] as const,
    }),
  };
}

export const lineupParameters = {
  /** The days on which each map is open; 0 is Sunday. */
  [PARAMETER.LINEUP_TOWER_DAYS]: {
    value: [
      [1, 4, 0],
      [2, 5, 0],
      [3, 6, 0],
    ],
  },
  /** How often a map can be swept on such a day. */
  [PARAMETER.LINEUP_TOWER_SWEEPS]: { value: [3] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  SECRET_REALM_FIG: byLevel([RSZL, MFZL, SKZL], LEVELS, levelRow),
} satisfies TableData;
