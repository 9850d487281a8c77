/** The dungeon for teams: its chapters and levels, who waits there, and what victories bring. */
import { JADE, MERIT, STAR_IRON } from '#data/const/items';
import { byLevel, journeyCoins, numbered, range } from '../Rows.ts';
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
  ['青丘古道', '青丘狐国'],
  ['枕流渡', '丹枫谷'],
  ['寒潭石窟', '悟道石窟'],
  ['赤砂谷', '流火原'],
  ['巨野泽', '巨野泽'],
  ['孤月岭', '听雨林'],
  ['铁索关', '铁索关'],
  ['鬼灯湾', '寒烟渡'],
  ['残钟岭', '残钟岭'],
  ['昆吾之巅', '青云径'],
  ['北冥海眼', '无涯海'],
  ['琉璃裂谷', '流光矿洞'],
  ['天狼星台', '星陨台'],
  ['玄牝之门', '太虚幻境'],
  ['地心熔狱', '流火原'],
  ['镜花水月', '镜月湖'],
  ['万妖祖庭', '镇妖塔'],
  ['断仙崖', '断魂崖'],
  ['无极宫阙', '封神战场'],
  ['九霄绝顶', '九霄殿'],
];

/** Where players of the campaign are about as strong as a team should be. */
const stageOf = (chapter: number, level: number) => 60 + 2.5 * (LEVELS * (chapter - 1) + level);

/** Those of the place lead by turns, and its lord waits on the last level. */
function levelGroup(chapter: number, level: number): number {
  const [, habitat = '青云径'] = chapters[chapter - 1] ?? [];
  const lord = HABITATS[habitat].length - 1;
  return bandAt(habitat, stageOf(chapter, level), level === LEVELS ? lord : (level - 1) % (lord + 1));
}

function levelRow(chapter: number, level: number): TeamLevelRow {
  const step = LEVELS * (chapter - 1) + level;
  return {
    group: levelGroup(chapter, level),
    strength: monsterStrengthAt(stageOf(chapter, level)),
    firstRewards: [
      [JADE, level === LEVELS ? 100 : 20],
      [MERIT, 50 + 2 * step],
    ],
    rewards: [
      journeyCoins(20 + Math.floor(step / 2)),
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
