/** The dungeon for teams: its chapters and levels, who waits there, and what victories bring. */

import { byLevel, numbered, range } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';

interface TeamChapterRow extends Row {
  name: string;
  /** For each member of the first teams of a server that clear it. */
  rewards: readonly ItemCount[];
}

interface TeamLevelRow extends Row {
  /** A row of the monster groups, and how strong they are. */
  group: number;
  strength: number;
  /** Once. */
  firstRewards: readonly ItemCount[];
  /** For each victory that counts. */
  rewards: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    TEAM_CHAPTER_FIG: TeamChapterRow;
    /** Keyed by chapter and level. */
    TEAM_BASE_FIG: TeamLevelRow;
  }
}

const [JADE, COINS, MERIT, STAR_IRON, TOTEM_STONE] = [1001, 1002, 1005, 200_302, 2_010_001];
const LEVELS = 10;

const names = [
  '青丘古道',
  '落霞渡',
  '寒潭石窟',
  '赤焰谷',
  '云梦大泽',
  '孤月岭',
  '铁索关',
  '幽冥渡口',
  '雷音废寺',
  '昆吾之巅',
  '北冥海眼',
  '归墟裂谷',
  '天狼星台',
  '玄牝之门',
  '焚天熔狱',
  '镜花水月',
  '万妖祖庭',
  '断仙崖',
  '无极宫阙',
  '九霄绝顶',
];

/** Where players of the campaign are about as strong as a team should be. */
const stageOf = (chapter: number, level: number) => 60 + 2.5 * (LEVELS * (chapter - 1) + level);

function levelRow(chapter: number, level: number): TeamLevelRow {
  const step = LEVELS * (chapter - 1) + level;
  return {
    group: 1 + ((3 * step + chapter) % 60),
    strength: monsterStrengthAt(stageOf(chapter, level)),
    firstRewards: [
      [JADE, level === LEVELS ? 100 : 20],
      [MERIT, 50 + 2 * step],
    ],
    rewards: [
      [COINS, 20_000 + 1000 * step],
      [MERIT, 60 + 2 * step],
      [STAR_IRON, 1 + Math.floor(chapter / 4)],
      ...(level >= 5 ? ([[TOTEM_STONE, 1 + Math.floor(chapter / 5)]] as const) : []),
    ],
  };
}

const CHAPTERS = range(1, names.length);

export const tables = {
  TEAM_CHAPTER_FIG: numbered(
    names.map((name, i) => ({
      name,
      rewards: [
        [JADE, 200 + 50 * i],
        [MERIT, 1000 + 200 * i],
        [TOTEM_STONE, 5 + i],
      ] as const,
    })),
  ),
  TEAM_BASE_FIG: byLevel(CHAPTERS, range(1, LEVELS), levelRow),
} satisfies TableData;
