/** Long-running aims: seven rows of tasks, in each of which one follows the other, as far as the road and the levels go. */
import { ActivityConst } from '#data/const/ActivityConst';
import { COIN, HERO_EXP, JADE, PRESTIGE, RECRUIT_TICKET, REFINE_STONE, STAR_IRON } from '#data/const/items';
import { type Aim, act, reach, won } from '../../shop/Aims.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { DEED } from '../Deeds.ts';

/**
 * Unrolls each series into single tasks and writes every task twice: its aim into TASK_FIG and its
 * goods into DROP_FIG, joined by rewardId. The place of a series in SERIES picks its first number
 * from TASK_BASE_IDS, and the place of an aim within it sets both its number and the size of its
 * reward.
 */
const { GOAL_KIND, TASK_BASE_IDS, TASK_COUNT, TASK_KIND } = ActivityConst;
const { ARENA, HALL, HERO_LEVEL, LEVEL, TOWER } = TASK_COUNT;

/** Rewards of them are numbered from here. */
const FIRST_REWARD = 800_000;

interface Series {
  group: number;
  title: string;
  aims: readonly Aim[];
  /** Beside jade; it grows from aim to aim. */
  gift: ItemCount;
}

/**
 * Must keep the order of TASK_BASE_IDS, which is read by index and not by group. New aims belong
 * at the end of a series: one put in between renumbers the later ones and raises their rewards. As
 * map hands the index to won as well, an optional second parameter there would receive it.
 */
const SERIES: readonly Series[] = [
  {
    group: GOAL_KIND.SELF,
    title: '修为精进',
    aims: [5, 10, 15, 20, 30, 40, 50, 60, 70, 80, 90, 100, 120, 140, 160, 180, 200, 230, 260, 300].map(
      level => reach(LEVEL, level),
    ),
    gift: [COIN, 20_000],
  },
  {
    group: GOAL_KIND.HERO,
    title: '名将培养',
    aims: [10, 20, 30, 40, 60, 80, 100, 120, 150, 180, 210, 240, 270, 300].map(level =>
      reach(HERO_LEVEL, level),
    ),
    gift: [HERO_EXP, 5000],
  },
  {
    group: GOAL_KIND.BATTLE,
    title: '征战四方',
    aims: [
      10, 20, 35, 50, 75, 100, 150, 200, 300, 400, 450, 500, 550, 600, 700, 800, 900, 1000, 1100, 1200,
    ].map(won),
    gift: [RECRUIT_TICKET, 1],
  },
  {
    group: GOAL_KIND.UPDRAGE,
    title: '洞府兴旺',
    aims: [2, 3, 4, 5, 6, 7, 8, 9].map(level => reach(HALL, level)),
    gift: [COIN, 30_000],
  },
  {
    group: GOAL_KIND.CRAFTED,
    title: '百炼成钢',
    aims: [50, 200, 500, 800, 1200, 1600, 2000, 2500, 3000, 4000, 5000].map(times =>
      act(DEED.EQUIPMENT, times),
    ),
    gift: [REFINE_STONE, 10],
  },
  {
    group: GOAL_KIND.TOWER,
    title: '镇妖登塔',
    aims: [3, 6, 10, 20, 35, 50, 75, 100].map(floor => reach(TOWER, floor)),
    gift: [STAR_IRON, 5],
  },
  {
    group: GOAL_KIND.FIGHTER,
    title: '论道称雄',
    aims: [10, 5, 3, 2, 1].map(place => reach(ARENA, place + 1)),
    gift: [PRESTIGE, 200],
  },
];

const tasks = SERIES.flatMap(({ aims, gift: [item, count], group, title }, index) =>
  aims.map((aim, place) => {
    // A series without an entry in TASK_BASE_IDS would count from 0.
    const id = (TASK_BASE_IDS[index] ?? 0) + place;
    const rewardId = FIRST_REWARD + id;
    // Starts at 1, so that the first aim pays too. The first level aim brings 5 jade and 20000
    // coins, the twentieth 100 jade and 400000.
    const step = place + 1;
    return {
      id,
      rewardId,
      row: { ...aim, taskType: TASK_KIND.ACHIEVE_TASK, rewardId, title, group },
      rewards: [
        [JADE, 5 * step],
        [item, count * step],
      ] as const,
    };
  }),
);

export const tables = {
  TASK_FIG: Object.fromEntries(tasks.map(({ id, row }) => [id, row])),
  DROP_FIG: Object.fromEntries(tasks.map(({ rewardId, rewards }) => [rewardId, { rewards }])),
} satisfies TableData;
