/** The main line of tasks: it leads new players from aim to aim, chapter by chapter. */
import { ActivityConst } from '#data/const/ActivityConst';
import { HERO } from '#data/const/heroes';
import { COIN, HERO_EXP, JADE, SPIRIT_WATER, STAR_PILL } from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { DEED, type Deed } from '../activity/Deeds.ts';
import { FLAG } from '../build/formations.ts';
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
  /** Of the main line, and the task's place there. */
  chapter?: number;
  place?: number;
  /** Of an activity, and of the period in which it begins anew. */
  activity?: number;
  period?: number;
  /** Of the activity, on which it opens. */
  day?: number;
  /** Where the player can do it, and the page there. Without one it is done nowhere in particular. */
  jump?: JumpType;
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

type Task = Aim & Partial<Pick<TaskRow, 'isGuided' | 'saidWhenDone'>>;

const {
  ARRAYED,
  BREAKS,
  CAST,
  EARNINGS,
  EQUIPMENT,
  FATE_STARS,
  FORMATIONS,
  GARRISON,
  GEMS,
  HALL,
  HERO_LEVEL,
  JOURNEYS,
  MOUNTS,
  PLACED,
  PLACED_LEVELS,
  POSTED,
  PREVIEWS,
  REFINED,
  SOULS,
  STARS,
  TALISMANS,
  TECHNIQUES,
  TOWER,
  WEAPONS,
} = TASK_COUNT;
const { GUIDE_TASK } = JumpConst;
/** The tutorial goes on with its reward, which is somebody new for the line-up. */
const NEW_COMRADE = 1246;

const guided = (aim: Task): Task => ({ ...aim, isGuided: 1 });

/**
 * By chapter. Between the stages they ask for what wins the next ones. Two journeys a day are free: nobody has to buy one to
 * come on. Accounts remember by its id which task was paid: it stays with the task, and a new one takes a number that no other
 * has had, wherever it stands.
 */
const CHAPTERS: readonly (readonly (readonly [id: number, aim: Task])[])[] = [
  [
    [1001, { ...won(1), saidWhenDone: 1101 }],
    [1002, reach(HERO_LEVEL, 3)],
    [1003, won(3)],
    [1004, act(DEED.RECRUIT)],
    [1005, reach(PLACED, 2)],
    [1006, reach(EARNINGS, 1)],
    [1007, won(5)],
  ],
  [
    [1101, guided(reach(HERO_LEVEL, 6))],
    [GUIDE_TASK.EQUIP_STRENG, guided(act(DEED.EQUIPMENT))],
    [1102, guided(won(8))],
    [1103, guided(reach(PLACED, 3))],
    [1104, guided(reach(JOURNEYS, 1))],
    [1105, guided(reach(PLACED_LEVELS, 12))],
    [1106, guided(won(12))],
  ],
  [
    [NEW_COMRADE, guided(won(14))],
    [1201, guided(reach(PLACED, 4))],
    [1202, reach(EQUIPMENT, 5)],
    [GUIDE_TASK.PASS_TOWER, act(DEED.TOWER)],
    [1205, won(16)],
    [1208, reach(PLACED_LEVELS, 24)],
    [1209, won(20)],
  ],
  [
    [GUIDE_TASK.WORLD_CHAT, act(DEED.CHAT)],
    [GUIDE_TASK.CHALLENGE_ARENA, act(DEED.ARENA)],
    [1302, act(DEED.RECRUIT, 10)],
    [1301, guided(reach(STARS, 1))],
    [1303, reach(PLACED, 5)],
    [1304, won(25)],
    [GUIDE_TASK.PASS_COIN, act(DEED.DUNGEON)],
    [1305, guided(reach(PREVIEWS, 3))],
    [1306, reach(PLACED, 6)],
    [1307, reach(PLACED_LEVELS, 60)],
    [1308, won(30)],
  ],
  [
    [1401, reach(HALL, 2)],
    [1402, reach(JOURNEYS, 3)],
    [1403, reach(EQUIPMENT, 20)],
    [1404, reach(STARS, 2)],
    [1405, won(36)],
    [1406, reach(TOWER, 5)],
    [1407, reach(PLACED_LEVELS, 85)],
    [1408, won(42)],
  ],
  [
    [1501, act(DEED.RECRUIT, 30)],
    [1502, reach(PLACED_LEVELS, 105)],
    [1503, reach(REFINED, 3)],
    [1504, won(50)],
    [GUIDE_TASK.USE_SKILLBOOL, reach(TECHNIQUES, 1)],
    [1505, act(DEED.DONATE, 3)],
    [1506, reach(EQUIPMENT, 30)],
    [1507, act(DEED.DUNGEON, 4)],
    [1508, won(56)],
  ],
  [
    [1601, reach(STARS, 3)],
    [1602, reach(TECHNIQUES, 4)],
    [1603, reach(JOURNEYS, 5)],
    [GUIDE_TASK.HIRE_ONE, reach(POSTED, 1)],
    [1604, won(62)],
    [GUIDE_TASK.WORKSHOP_TEN, act(DEED.BREW, 10)],
    [1605, reach(GEMS, 1)],
    [1606, reach(TOWER, 8)],
    [1607, reach(PLACED_LEVELS, 125)],
    [1608, won(68)],
  ],
  [
    [1701, reach(BREAKS, 2)],
    [1702, act(DEED.RECRUIT, 60)],
    [1703, act(DEED.DUNGEON, 12)],
    [1704, won(74)],
    [1705, reach(FORMATIONS, 2)],
    [GUIDE_TASK.ICON_ONCE, reach(ARRAYED, 1)],
    [GUIDE_TASK.RELIC_ONCE, act(DEED.RELIC)],
    [1706, reach(HALL, 3)],
    [1707, act(DEED.DONATE, 5)],
    [1708, reach(PLACED_LEVELS, 145)],
    [1709, won(80)],
  ],
  [
    [GUIDE_TASK.PASS_ONE, act(DEED.CLOUD)],
    [1801, reach(TALISMANS, 3)],
    [1802, reach(JOURNEYS, 8)],
    [1803, reach(REFINED, 6)],
    [1804, won(86)],
    [GUIDE_TASK.HIRE_UPLV, reach(GARRISON, 2)],
    [1805, reach(CAST, 2)],
    [1806, act(DEED.BOSS)],
    [1807, reach(PLACED_LEVELS, 170)],
    [1808, won(92)],
  ],
  [
    [GUIDE_TASK.BOAT_ONCE, act(DEED.BOAT)],
    [1901, reach(FATE_STARS, 3)],
    [1902, act(DEED.DUNGEON, 25)],
    [1903, act(DEED.DONATE, 8)],
    [1904, won(98)],
    [GUIDE_TASK.BOAT_USEITEM, act(DEED.STUDY)],
    [1905, reach(WEAPONS, 3)],
    [1906, reach(STARS, 4)],
    [1907, reach(PLACED_LEVELS, 195)],
    [1908, won(104)],
  ],
  [
    [2001, reach(MOUNTS, 3)],
    [2002, reach(TECHNIQUES, 12)],
    [2003, reach(HALL, 4)],
    [2004, won(110)],
    [GUIDE_TASK.CHALLENGE_AMP, act(DEED.SKY_ARENA)],
    [GUIDE_TASK.WORLD_TWO, act(DEED.MINE)],
    [2005, act(DEED.DONATE, 12)],
    [2006, reach(FORMATIONS, 5)],
    [2007, reach(PLACED_LEVELS, 215)],
    [2008, won(116)],
  ],
  [
    [2109, act(DEED.DISMISS, 20)],
    [2101, reach(SOULS, 3)],
    [2102, reach(STARS, 5)],
    [2103, act(DEED.DUNGEON, 50)],
    [2104, won(124)],
    [GUIDE_TASK.GOLD_CHALLENGE_ONCE, act(DEED.INVASION)],
    [2105, reach(CAST, 4)],
    [2106, reach(GEMS, 5)],
    [2107, reach(PLACED_LEVELS, 240)],
    [2108, won(134)],
  ],
  [
    [2201, reach(MOUNTS, 8)],
    [2202, reach(TOWER, 18)],
    [2203, reach(HALL, 5)],
    [2204, won(144)],
    [2205, reach(REFINED, 10)],
    [2206, reach(WEAPONS, 8)],
    [2207, act(DEED.BOSS, 20)],
    [2208, reach(PLACED_LEVELS, 270)],
    [2209, won(154)],
  ],
  [
    [2301, reach(FORMATIONS, 8)],
    [2302, act(DEED.DUNGEON, 65)],
    [2303, reach(STARS, 6)],
    [2304, won(164)],
    [2305, reach(TECHNIQUES, 20)],
    [2306, reach(BREAKS, 3)],
    [2307, reach(PLACED_LEVELS, 310)],
    [2308, won(174)],
  ],
];

/** Behind them come chapters of twenty stages each; every one has something of its own to reach. */
const FIRST_LATER_STAGE = 184;
const LATER = [reach(GEMS, 8), reach(HALL, 6), reach(SOULS, 8), reach(BREAKS, 4), reach(STARS, 7)].map(
  (own, i): (readonly [id: number, aim: Task])[] => {
    const stage = FIRST_LATER_STAGE + 20 * i;
    const aims = [
      reach(MOUNTS, 12 + 4 * i),
      act(DEED.DUNGEON, 75 + 8 * i),
      own,
      won(stage),
      reach(WEAPONS, 12 + 3 * i),
      reach(TOWER, 22 + 2 * i),
      act(DEED.DONATE, 20 + 8 * i),
      reach(PLACED_LEVELS, 340 + 30 * i),
      won(stage + 10),
    ];
    return aims.map((aim, place) => [2401 + 100 * i + place, aim]);
  },
);

/** Rewards of the main line are numbered from here. */
const FIRST_REWARD = 900_000;

/** What the next task takes for its first step. */
const FOR_THE_NEXT: Partial<Record<number, ItemCount>> = {
  [NEW_COMRADE]: [HERO.SHIGAN, 1],
  1302: [STAR_PILL, 4],
  1308: [SPIRIT_WATER, 250],
  1704: [FLAG, 12],
};

const rewardsOf = (id: number, chapter: number, place: number): readonly ItemCount[] => [
  [JADE, 10],
  place % 2 ? [COIN, 3000 * chapter] : [HERO_EXP, 400 * chapter ** 2],
  ...(FOR_THE_NEXT[id] ? [FOR_THE_NEXT[id]] : []),
];

const tasks = [...CHAPTERS, ...LATER].flatMap((aims, index) => {
  const chapter = index + 1;
  return aims.map(([id, aim], place) => ({
    id,
    row: { taskType: TASK_KIND.MAIN_TASK, rewardId: FIRST_REWARD + id, chapter, place, ...aim },
    rewards: rewardsOf(id, chapter, place),
  }));
});

export const tables = {
  TASK_FIG: Object.fromEntries(tasks.map(({ id, row }) => [id, row])),
  DROP_FIG: Object.fromEntries(tasks.map(({ row, rewards }) => [row.rewardId, { rewards }])),
} satisfies TableData;
