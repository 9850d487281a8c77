/** The main line of tasks: it leads new players from aim to aim, chapter by chapter. */
import { ActivityConst } from '#core/const/ActivityConst';
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import type { Deed } from '../activity/Deeds.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';

const { TASK_COUNT, TASK_KIND } = ActivityConst;
const { TYPE } = JumpConst;

export type TaskCount = (typeof TASK_COUNT)[keyof typeof TASK_COUNT];

interface TaskRow extends Row {
  /** Of `ActivityConst.TASK_KIND`. */
  taskType: number;
  /** A row of the rewards. */
  rewardId: number;
  text: string;
  target: number;
  /** Of the main line: the chapter, and what counts there. */
  chapter?: number;
  counts?: TaskCount;
  /** Of an activity: what counts, and in which period it begins anew. */
  activity?: number;
  deed?: Deed;
  period?: number;
  /** Where the player can do it, and the page there. */
  jump: JumpType;
  jumpParam?: number;
  /** The hand shows the way, also beyond the first chapter. */
  isGuided?: 1;
  /** What is said once the task is accepted, once it is done, and once its reward is taken: lines of the story. */
  saidAtStart?: number;
  saidWhenDone?: number;
  saidAfter?: number;
  /** Tasks with a target follow each other within their group. */
  group?: number;
}

declare module '../Tables.ts' {
  interface Tables {
    TASK_FIG: TaskRow;
  }
}

type Aim = readonly [counts: TaskCount, target: number, more?: Partial<TaskRow>];

const { EARNINGS, HERO_LEVEL, JOURNEYS, LEVEL, PREVIEWS, STAGE } = TASK_COUNT;

const aims: Record<TaskCount, { text: (target: number) => string; jump: JumpType }> = {
  [LEVEL]: { text: target => `角色达到${target}级`, jump: TYPE.BATTLE },
  [HERO_LEVEL]: { text: target => `任一英雄升至${target}级`, jump: TYPE.HERO_2 },
  /** Who fights for the fourth stage has won three. */
  [STAGE]: { text: target => `通关第${target - 1}关`, jump: TYPE.BATTLE },
  [EARNINGS]: { text: () => '领取游历收益', jump: TYPE.BATTLE },
  [JOURNEYS]: { text: () => '进行一次快速游历', jump: TYPE.BATTLE },
  [PREVIEWS]: { text: target => `领取${target}份功能预告奖励`, jump: TYPE.BATTLE },
};

const won = (stage: number, more?: Partial<TaskRow>): Aim => [STAGE, stage + 1, more];

/** By chapter. */
const CHAPTERS: readonly (readonly Aim[])[] = [
  [won(1, { saidWhenDone: 1101 }), [HERO_LEVEL, 3], won(3), [EARNINGS, 1], won(5)],
  [[HERO_LEVEL, 6, { isGuided: 1 }], won(8), [JOURNEYS, 1], [LEVEL, 3], won(10)],
  // The screen shows no previews before that stage.
  [won(13), [HERO_LEVEL, 10, { isGuided: 1 }], won(16), [PREVIEWS, 1, { isGuided: 1 }], [LEVEL, 6]],
  [won(20), [HERO_LEVEL, 15], won(25), [PREVIEWS, 3], [LEVEL, 9]],
  [won(32), [HERO_LEVEL, 20], won(40), [LEVEL, 13], won(45)],
  [won(52), [HERO_LEVEL, 26], won(60), [LEVEL, 18], won(68)],
  [won(76), [HERO_LEVEL, 32], won(88), [LEVEL, 28], won(100)],
];

const CHAPTER = 100;
const FIRST_TASK = 1001;
const idOf = (chapter: number, place: number) => FIRST_TASK + CHAPTER * chapter + place;

const [JADE, COIN, HERO_EXP] = [1001, 1002, 1004];

/** Rows of the rewards. */
export const taskRewards: Readonly<Record<number, { rewards: readonly ItemCount[] }>> = Object.fromEntries(
  CHAPTERS.flatMap((chapter, index) =>
    chapter.map((_, place) => [
      idOf(index, place),
      {
        rewards: [
          [JADE, 20 + 10 * index],
          place % 2 ? [COIN, 3000 * (index + 1)] : [HERO_EXP, 400 * (index + 1) ** 2],
        ] as const,
      },
    ]),
  ),
);

export const tables = {
  TASK_FIG: Object.fromEntries(
    CHAPTERS.flatMap((chapter, index) =>
      chapter.map(([counts, target, more], place) => {
        const id = idOf(index, place);
        const { jump, text } = aims[counts];
        const row = { chapter: index + 1, text: text(target), counts, target, jump, ...more };
        return [id, { taskType: TASK_KIND.MAIN_TASK, rewardId: id, ...row }];
      }),
    ),
  ),
} satisfies TableData;
