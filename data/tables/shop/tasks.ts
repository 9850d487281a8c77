/** The main line of tasks: it leads new players from aim to aim, chapter by chapter. */
import { ActivityConst } from '#core/const/ActivityConst';
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { DEED, type Deed } from '../activity/Deeds.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';
import { type Aim, act, reach, type TaskCount, won } from './Aims.ts';

const { TASK_COUNT, TASK_KIND } = ActivityConst;

interface TaskRow extends Row {
  /** Of `ActivityConst.TASK_KIND`. */
  taskType: number;
  /** A row of the rewards. */
  rewardId: number;
  text: string;
  target: number;
  /** What counts: how far the role is with something, or how often it has done something. */
  counts?: TaskCount;
  deed?: Deed;
  /** Of the main line. */
  chapter?: number;
  /** Of an activity, and of the period in which it begins anew. */
  activity?: number;
  period?: number;
  /** Of the activity, on which it opens. */
  day?: number;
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
  title?: string;
  /** Of a new player's first days: the tab that shows it, and the tab's name. */
  showType?: number;
  tabName?: string;
}

declare module '../Tables.ts' {
  interface Tables {
    TASK_FIG: TaskRow;
  }
}

interface Task extends Aim, Partial<Pick<TaskRow, 'isGuided' | 'saidWhenDone'>> {
  /** Of tasks whose windows know them; others are numbered by their chapter. */
  id?: number;
}

const { EARNINGS, HERO_LEVEL, JOURNEYS, LEVEL, PREVIEWS } = TASK_COUNT;
const { BOAT_ONCE, CHALLENGE_ARENA, EQUIP_STRENG, PASS_ONE, PASS_TOWER, WORLD_CHAT } = JumpConst.GUIDE_TASK;

const guided = (aim: Aim): Task => ({ ...aim, isGuided: 1 });
const known = (id: number, deed: Deed): Task => ({ ...act(deed), id });

/** By chapter. */
const CHAPTERS: readonly (readonly Task[])[] = [
  [{ ...won(1), saidWhenDone: 1101 }, reach(HERO_LEVEL, 3), won(3), reach(EARNINGS, 1), won(5)],
  [guided(reach(HERO_LEVEL, 6)), won(8), reach(JOURNEYS, 1), reach(LEVEL, 3), won(10)],
  [
    won(13),
    guided(reach(HERO_LEVEL, 10)),
    known(EQUIP_STRENG, DEED.EQUIPMENT),
    known(PASS_TOWER, DEED.TOWER),
    won(16),
  ],
  [
    known(WORLD_CHAT, DEED.CHAT),
    known(CHALLENGE_ARENA, DEED.ARENA),
    won(20),
    reach(HERO_LEVEL, 15),
    won(25),
    guided(reach(PREVIEWS, 3)),
    reach(LEVEL, 9),
  ],
  [won(32), reach(HERO_LEVEL, 20), won(40), reach(LEVEL, 13), won(45)],
  [won(52), reach(HERO_LEVEL, 26), won(60), reach(LEVEL, 18), won(68)],
  [
    known(PASS_ONE, DEED.CLOUD),
    known(BOAT_ONCE, DEED.BOAT),
    won(76),
    reach(HERO_LEVEL, 32),
    won(88),
    reach(LEVEL, 28),
    won(100),
  ],
];

const CHAPTER = 100;
const FIRST_TASK = 1001;

const [JADE, COIN, HERO_EXP] = [1001, 1002, 1004];

const rewardsOf = (chapter: number, place: number): readonly ItemCount[] => [
  [JADE, 10 + 10 * chapter],
  place % 2 ? [COIN, 3000 * chapter] : [HERO_EXP, 400 * chapter ** 2],
];

const tasks = CHAPTERS.flatMap((aims, index) =>
  aims.map(({ id: known, ...aim }, place) => {
    const id = known ?? FIRST_TASK + CHAPTER * index + place;
    return {
      id,
      row: { taskType: TASK_KIND.MAIN_TASK, rewardId: id, chapter: index + 1, ...aim },
      rewards: rewardsOf(index + 1, place),
    };
  }),
);

export const tables = {
  TASK_FIG: Object.fromEntries(tasks.map(({ id, row }) => [id, row])),
  DROP_FIG: Object.fromEntries(tasks.map(({ id, rewards }) => [id, { rewards }])),
} satisfies TableData;
