/** The chaotic battle: its chapters, the tasks of both teams, and what stars are worth. */
import { AWAKENING_LOTUS, JADE, MERIT, RECRUIT_TICKET, SOUL_JADE, STAR_IRON } from '#data/const/items';
import { journeyCoins, numbered, type OddsGroup, oddsGroup, range } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';
import type { Habitat } from './Dwellers.ts';
import { bandAt } from './monsters.ts';

/** Stars, and what they bring. */
export type StarReward = readonly [stars: number, rewards: readonly ItemCount[]];

const CHAOTIC_KIND = { PLAIN: 1, FIERCE: 2, LORD: 3 } as const;

interface ChaoticChapterRow extends Row {
  name: string;
  /** Markup. */
  description: string;
  /** One of `CHAOTIC_KIND`; the map shows each in its own way. */
  kind: number;
  /** By team: whom it meets, a row of the monster groups. */
  groups: readonly [first: number, second: number];
  strength: number;
  /** By team: the tasks, each of which is a star. */
  tasks: readonly [first: readonly number[], second: readonly number[]];
  /** By team, for the first victory of the week. */
  rewards: readonly [first: readonly ItemCount[], second: readonly ItemCount[]];
  challenges: readonly StarReward[];
}

/** What a team has to do besides winning, as the server finds it in the report of the battle. */
export type ChaoticTaskKind = 'win' | 'rounds' | 'losses' | 'healing' | 'seconds';

interface ChaoticTaskRow extends Row {
  description: string;
  kind: ChaoticTaskKind;
  /** At most so many; of healing at least so many percent of the damage. */
  value: number;
}

interface ChaoticGroupRow extends Row {
  /** Of the server, from the first to the last on which this group counts. */
  days: readonly [first: number, last: number];
  starRewards: readonly StarReward[];
  /** The best first: how many stars open the box that well, and what may lie in it then. */
  boxStars: readonly [number, number, number];
  boxRewards: readonly (readonly OddsGroup[])[];
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by the server's group, the chapter and the row of `CHAOTIC_BATTLE_REWARD_FIG`. */
    CHAOTIC_BATTLE_MONSTER_FIG: ChaoticChapterRow;
    CHAOTIC_BATTLE_TASK_FIG: ChaoticTaskRow;
    CHAOTIC_BATTLE_REWARD_FIG: ChaoticGroupRow;
  }
}

const task = (kind: ChaoticTaskKind, value: number, description: string): ChaoticTaskRow => ({
  kind,
  value,
  description,
});
const tasks = [
  task('win', 0, '战斗胜利'),
  ...[15, 12, 9, 6, 4].map(value => task('rounds', value, `${value}回合内取胜`)),
  task('losses', 1, '阵亡不超过1人'),
  task('losses', 0, '无人阵亡'),
  ...[5, 10, 20].map(value => task('healing', value, `治疗量达到伤害的${value}%`)),
  ...[90, 60, 45, 30].map(value => task('seconds', value, `${value}秒内取胜`)),
];
const WIN = 1;

/** How it is said to be there, and the place where such monsters live, too. */
const chapters: readonly (readonly [name: string, story: string, habitat: Habitat])[] = [
  ['初蒙之隙', '混沌初开的一道裂隙，乱流之中已有妖影徘徊。', '青云径'],
  ['浮石荒原', '碎石悬于虚空，守军分据两处，须分兵并进。', '悟道石窟'],
  ['幽焰祭坛', '祭坛上幽焰不灭，焰灵护着坛主，久战不利。', '流火原'],
  ['无光深渊', '光到此处便会熄灭，敌人循着脚步声而来。', '断魂崖'],
  ['逆流天河', '天河倒悬，浪头所过之处，伤者难以立足。', '无涯海'],
  ['崩岳残峰', '山岳崩裂之后，只余残峰，峰顶各有一名守将。', '听雨林'],
  ['镜中孤城', '城中人皆是来者的倒影，招式也一般无二。', '镜月湖'],
  ['万骨长阶', '长阶由白骨铺就，每登一步，敌势便强一分。', '断魂崖'],
  ['雷狱云海', '雷霆昼夜不息，云下藏着被囚的妖将。', '九霄殿'],
  ['噬魂古渡', '渡口无船，只有摆渡人索要魂魄。', '寒烟渡'],
  ['两仪断界', '阴阳在此断开，两队须各守一边，缺一不可。', '星陨台'],
  ['混沌之心', '一切乱流的源头，混沌之主在此沉睡。', '流光矿洞'],
];

/** Half of the line-up meets them. */
const SHARE = 0.55;
/** About where players of the campaign are when the battle opens. */
const stageOf = (chapter: number) => 170 + 18 * chapter;

function chapterRow(chapter: number): ChaoticChapterRow {
  const [name = '', story = '', habitat = '青云径'] = chapters[chapter - 1] ?? [];
  const kind =
    chapter % 4 === 0 ? CHAOTIC_KIND.LORD : chapter % 2 === 0 ? CHAOTIC_KIND.FIERCE : CHAOTIC_KIND.PLAIN;
  const harder = Math.min(3, Math.floor((chapter - 1) / 3));
  const [rounds, losses, healing, seconds] = [2 + harder, harder < 2 ? 7 : 8, 8 + harder, 12 + harder];
  return {
    name,
    description: story,
    kind,
    // One team meets the lord of the place, the other one those who serve him.
    groups: [bandAt(habitat, stageOf(chapter)), bandAt(habitat, stageOf(chapter), chapter % 2)],
    strength: SHARE * monsterStrengthAt(stageOf(chapter)),
    tasks: [
      [WIN, rounds, losses],
      [WIN, chapter % 3 === 0 ? healing : seconds, losses],
    ],
    rewards: [
      [[JADE, 20 + 5 * chapter], journeyCoins(50 + 10 * chapter)],
      [
        [MERIT, 100 + 20 * chapter],
        [SOUL_JADE, 1 + Math.floor(chapter / 3)],
      ],
    ],
    challenges: [
      [2, [[MERIT, 100 + 10 * chapter]]],
      [4, [[JADE, 30 + 5 * chapter]]],
      [
        6,
        [
          [JADE, 50 + 5 * chapter],
          [STAR_IRON, 1 + Math.floor(chapter / 4)],
        ],
      ],
    ],
  };
}

/** The better the box, the more of everything, and the likelier what is rare. */
const box = (grade: number): OddsGroup[] => [
  oddsGroup(5 * grade, [
    [RECRUIT_TICKET, 3 * grade],
    [AWAKENING_LOTUS, 5 * grade],
  ]),
  oddsGroup(30, [
    [STAR_IRON, 4 * grade],
    [SOUL_JADE, 5 * grade],
  ]),
  oddsGroup(70 - 5 * grade, [
    [JADE, 100 * grade],
    [MERIT, 500 * grade],
  ]),
];

const CHAPTERS = range(1, chapters.length);

export const tables = {
  CHAOTIC_BATTLE_MONSTER_FIG: Object.fromEntries(
    CHAPTERS.map(chapter => [`1_${chapter}_1`, chapterRow(chapter)]),
  ),
  CHAOTIC_BATTLE_TASK_FIG: numbered(tasks),
  CHAOTIC_BATTLE_REWARD_FIG: {
    1: {
      days: [1, 99_999],
      starRewards: [10, 20, 30, 40, 50, 60].map(
        (stars, i): StarReward => [
          stars,
          [
            [JADE, 50 * (i + 1)],
            [MERIT, 200 * (i + 1)],
          ],
        ],
      ),
      boxStars: [60, 36, 12],
      boxRewards: [box(3), box(2), box(1)],
    },
  },
} satisfies TableData;
