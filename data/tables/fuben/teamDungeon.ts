/** The dungeon for teams: its chapters and levels, who waits there, and what victories bring. */
import { COIN, JADE, MERIT, STAR_IRON } from '#core/const/items';
import { byLevel, numbered, range } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';
import { HABITATS, type Habitat } from './Dwellers.ts';
import { bandAt } from './monsters.ts';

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

const TOTEM_STONE = 2_010_001;
const LEVELS = 10;

/** With the place whose monsters live there, too. */
const chapters: readonly (readonly [name: string, habitat: Habitat])[] = [
  ['青丘古道', '青云径'],
  ['落霞渡', '落霞谷'],
  ['寒潭石窟', '悟道石窟'],
  ['赤焰谷', '流火原'],
  ['云梦大泽', '镜月湖'],
  ['孤月岭', '听雨林'],
  ['铁索关', '聚宝秘库'],
  ['幽冥渡口', '寒烟渡'],
  ['雷音废寺', '悟道石窟'],
  ['昆吾之巅', '断魂崖'],
  ['北冥海眼', '归墟海'],
  ['归墟裂谷', '归墟海'],
  ['天狼星台', '星陨台'],
  ['玄牝之门', '流光矿洞'],
  ['焚天熔狱', '流火原'],
  ['镜花水月', '镜月湖'],
  ['万妖祖庭', '听雨林'],
  ['断仙崖', '断魂崖'],
  ['无极宫阙', '九霄殿'],
  ['九霄绝顶', '九霄殿'],
];

/** Where players of the campaign are about as strong as a team should be. */
const stageOf = (chapter: number, level: number) => 60 + 2.5 * (LEVELS * (chapter - 1) + level);

function levelRow(chapter: number, level: number): TeamLevelRow {
  const step = LEVELS * (chapter - 1) + level;
  const habitat = chapters[chapter - 1]?.[1] ?? '青云径';
  // All of a place have their turn, and who guards it comes last.
  const { length: count } = HABITATS[habitat];
  const leader = count - 1 - ((LEVELS - level) % count);
  return {
    group: bandAt(habitat, stageOf(chapter, level), leader),
    strength: monsterStrengthAt(stageOf(chapter, level)),
    firstRewards: [
      [JADE, level === LEVELS ? 100 : 20],
      [MERIT, 50 + 2 * step],
    ],
    rewards: [
      [COIN, 20_000 + 1000 * step],
      [MERIT, 60 + 2 * step],
      [STAR_IRON, 1 + Math.floor(chapter / 4)],
      ...(level >= 5 ? ([[TOTEM_STONE, 1 + Math.floor(chapter / 5)]] as const) : []),
    ],
  };
}

const CHAPTERS = range(1, chapters.length);

export const tables = {
  TEAM_CHAPTER_FIG: numbered(
    chapters.map(([name], i) => ({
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
