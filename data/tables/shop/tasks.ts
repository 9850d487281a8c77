/** The main line of tasks: it leads new players from aim to aim, chapter by chapter. */
import { ActivityConst } from '#core/const/ActivityConst';
import { COIN, HERO_EXP, JADE } from '#core/const/items';
import { JumpConst, type JumpType } from '#core/const/JumpConst';
import { DEED, type Deed } from '../activity/Deeds.ts';
import { range } from '../Rows.ts';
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
  /** What the hand shows there, and in the windows that this opens, unless it is their main action. */
  parts?: readonly string[];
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

const {
  BREAKS,
  CAST,
  EARNINGS,
  EQUIPMENT,
  FATE_STARS,
  FORMATIONS,
  GEMS,
  HALL,
  HERO_LEVEL,
  JOURNEYS,
  MOUNTS,
  PLACED,
  PLACED_LEVELS,
  PREVIEWS,
  REFINED,
  SOULS,
  STARS,
  TALISMANS,
  TECHNIQUES,
  TOWER,
  WEAPONS,
} = TASK_COUNT;
const { BOAT_ONCE, CHALLENGE_ARENA, EQUIP_STRENG, PASS_ONE, PASS_TOWER, WORLD_CHAT } = JumpConst.GUIDE_TASK;

const guided = (aim: Task): Task => ({ ...aim, isGuided: 1 });
const known = (id: number, deed: Deed): Task => ({ ...act(deed), id });

/** By chapter. Between the stages they ask for what wins the next ones. */
const CHAPTERS: readonly (readonly Task[])[] = [
  [
    { ...won(1), saidWhenDone: 1101 },
    reach(HERO_LEVEL, 3),
    won(3),
    act(DEED.RECRUIT),
    reach(PLACED, 2),
    reach(EARNINGS, 1),
    won(5),
  ],
  [
    reach(HERO_LEVEL, 6),
    known(EQUIP_STRENG, DEED.EQUIPMENT),
    won(8),
    reach(PLACED, 3),
    reach(JOURNEYS, 1),
    reach(PLACED_LEVELS, 12),
    won(12),
  ].map(guided),
  [
    guided(reach(PLACED, 4)),
    reach(EQUIPMENT, 5),
    known(PASS_TOWER, DEED.TOWER),
    won(16),
    reach(PLACED_LEVELS, 24),
    won(20),
  ],
  [
    known(WORLD_CHAT, DEED.CHAT),
    known(CHALLENGE_ARENA, DEED.ARENA),
    guided(reach(STARS, 1)),
    act(DEED.RECRUIT, 10),
    reach(PLACED, 5),
    won(25),
    guided(reach(PREVIEWS, 3)),
    reach(PLACED, 6),
    reach(PLACED_LEVELS, 60),
    won(30),
  ],
  [
    reach(HALL, 2),
    reach(JOURNEYS, 3),
    reach(EQUIPMENT, 20),
    reach(STARS, 2),
    won(36),
    reach(TOWER, 5),
    reach(PLACED_LEVELS, 85),
    won(42),
  ],
  [
    act(DEED.RECRUIT, 30),
    reach(PLACED_LEVELS, 105),
    reach(REFINED, 3),
    won(50),
    act(DEED.DONATE, 3),
    reach(EQUIPMENT, 30),
    act(DEED.DUNGEON, 4),
    won(56),
  ],
  [
    reach(STARS, 3),
    reach(TECHNIQUES, 4),
    reach(JOURNEYS, 8),
    won(62),
    reach(GEMS, 1),
    reach(TOWER, 8),
    reach(PLACED_LEVELS, 125),
    won(68),
  ],
  [
    reach(BREAKS, 2),
    act(DEED.RECRUIT, 60),
    act(DEED.DUNGEON, 12),
    won(74),
    reach(FORMATIONS, 2),
    reach(HALL, 3),
    act(DEED.DONATE, 5),
    reach(PLACED_LEVELS, 145),
    won(80),
  ],
  [
    known(PASS_ONE, DEED.CLOUD),
    reach(TALISMANS, 3),
    reach(JOURNEYS, 14),
    reach(REFINED, 6),
    won(86),
    reach(CAST, 2),
    act(DEED.BOSS),
    reach(PLACED_LEVELS, 170),
    won(92),
  ],
  [
    known(BOAT_ONCE, DEED.BOAT),
    reach(FATE_STARS, 3),
    act(DEED.DUNGEON, 25),
    act(DEED.DONATE, 8),
    won(98),
    reach(WEAPONS, 3),
    reach(STARS, 4),
    reach(PLACED_LEVELS, 195),
    won(104),
  ],
  [
    reach(MOUNTS, 3),
    reach(TECHNIQUES, 12),
    reach(HALL, 4),
    won(110),
    act(DEED.DONATE, 12),
    reach(FORMATIONS, 5),
    reach(PLACED_LEVELS, 215),
    won(116),
  ],
  [
    reach(SOULS, 3),
    reach(STARS, 5),
    act(DEED.DUNGEON, 50),
    won(124),
    reach(CAST, 4),
    reach(GEMS, 5),
    reach(PLACED_LEVELS, 240),
    won(134),
  ],
  [
    reach(MOUNTS, 8),
    reach(TOWER, 18),
    reach(HALL, 5),
    won(144),
    reach(REFINED, 10),
    reach(WEAPONS, 8),
    act(DEED.BOSS, 20),
    reach(PLACED_LEVELS, 270),
    won(154),
  ],
  [
    reach(FORMATIONS, 8),
    act(DEED.DUNGEON, 90),
    reach(STARS, 6),
    won(164),
    reach(TECHNIQUES, 20),
    reach(BREAKS, 3),
    reach(PLACED_LEVELS, 310),
    won(174),
  ],
];

const CHAPTER = 100;
const FIRST_TASK = 1001;
/** Rewards of the main line are numbered from here. */
const FIRST_REWARD = 900_000;

/** Whatever is not known to windows has the free numbers of its chapter. */
function numberedTasks(chapter: number, aims: readonly Task[]) {
  const taken: ReadonlySet<number> = new Set(Object.values(JumpConst.GUIDE_TASK));
  const first = FIRST_TASK + CHAPTER * (chapter - 1);
  const free = range(first, first + CHAPTER - 1).filter(id => !taken.has(id));
  return aims.map(({ id = free.shift() ?? 0, ...aim }) => ({ id, aim }));
}

const rewardsOf = (chapter: number, place: number): readonly ItemCount[] => [
  [JADE, 10 + 10 * chapter],
  place % 2 ? [COIN, 3000 * chapter] : [HERO_EXP, 400 * chapter ** 2],
];

const tasks = CHAPTERS.flatMap((aims, index) => {
  const chapter = index + 1;
  return numberedTasks(chapter, aims).map(({ id, aim }, place) => ({
    id,
    row: { taskType: TASK_KIND.MAIN_TASK, rewardId: FIRST_REWARD + id, chapter, ...aim },
    rewards: rewardsOf(chapter, place),
  }));
});

export const tables = {
  TASK_FIG: Object.fromEntries(tasks.map(({ id, row }) => [id, row])),
  DROP_FIG: Object.fromEntries(tasks.map(({ row, rewards }) => [row.rewardId, { rewards }])),
} satisfies TableData;
