/** The battle pass: it lasts four weeks and comes again. Its tasks bring points, these bring levels. */

import { ActivityConst } from '#data/const/ActivityConst';
import {
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  STAR_IRON,
  WAR_MERIT,
} from '#data/const/items';
import { journeyCoins, journeyInsight, keyed, keysOf, numbered, range, rule } from '../../Rows.ts';
import { worthOf, yuanFor } from '../../shop/Worth.ts';
import type { ItemCount, RowOf, TableData } from '../../Tables.ts';
import { DEED, type Deed, deeds } from '../Deeds.ts';
import { CHARGE_TYPE } from '../recharge.ts';

/**
 * Builds a pass of forty levels with a free and a paid track, the tasks that feed it, and the
 * products that sell it. The levels come from two short reward lists that repeat, and the paid
 * track is summed up again for the preview and the stated worth. A loop over `PERIODS` fills
 * `tasks` and `rewards` under shared numbers: first the aims, then the boxes that open at a number
 * of points. The export at the end gathers these into their tables, so the loop has to run before
 * it.
 */
declare module '../../Tables.ts' {
  interface Tables {
    /** The passes, by activity. */
    TASK_ACT_FIG: BattlePassRow;
    /** Their levels. */
    TASK_ACT_AWARD_FIG: BattlePassLevelRow;
  }
  interface BattlePassRow extends Row {
    /** Products: three packages of levels, and what opens the paid rewards. */
    packages: readonly number[];
    /**
     * Has to be a product in `RECHARGE_FIG` as well, like the packages.
     */
    paidPass: number;
    /** What the paid rewards are praised for: the best of them, and the rest. */
    preview: readonly ItemCount[];
    further: readonly ItemCount[];
    /**
     * In yuan, rounded, for `preview` and `further` together.
     */
    worth: number;
  }
  interface BattlePassLevelRow extends Row {
    activity: number;
    level: number;
    /** Points in all at which it is reached, and how many more that is than the level before. */
    exp: number;
    span: number;
    free: readonly ItemCount[];
    paid: readonly ItemCount[];
  }
}

const { GROUP, KIND, PERIOD, PERIOD_TASK_KIND, TASK_KIND } = ActivityConst;

export const PASS = 22_001;
/** Of the player: each is a hundredth of what the present level takes. */
export const EXPERIENCE = 1019;

const SPAN = 100;
/**
 * At 100 points a level, the whole pass takes 4000 points.
 */
const LEVELS = 40;

/**
 * One entry for each level, starting over after the fifth: level 7 gives the second entry again,
 * level 40 the fifth.
 */
const FREE: readonly ItemCount[] = [
  journeyCoins(45),
  journeyInsight(120),
  [REFINE_STONE, 20],
  [RECRUIT_TICKET, 1],
  [JADE, 50],
];
/**
 * Here an entry is a whole list, as a paid level can bring several things. It also repeats after
 * five, so forty levels go through it eight times.
 */
const PAID: readonly (readonly ItemCount[])[] = [
  [[JADE, 60], journeyCoins(90)],
  [[RECRUIT_TICKET, 2]],
  [
    [STAR_IRON, 10],
    [REFINE_STONE, 20],
  ],
  [[RECRUIT_TICKET, 1]],
  [
    [JADE, 50],
    [GREAT_STAR_STONE, 1],
  ],
];

/**
 * Level 7 is reached at 700 points in all. The modulo stays within the lists as long as they are
 * not empty; the values after `??` are there for the type checker.
 */
const levels = range(1, LEVELS).map(level => ({
  activity: PASS,
  level,
  exp: SPAN * level,
  span: SPAN,
  free: [FREE[(level - 1) % FREE.length] ?? journeyCoins(5)] as const,
  paid: PAID[(level - 1) % PAID.length] ?? [],
}));

/**
 * An item still appears here once for each level that brings it. The next step adds these up: (2 +
 * 1) tickets in eight rounds make 24.
 */
const paid = levels.flatMap(level => level.paid);
/** What all paid levels bring together, the most valuable first. */
const paidInAll = [...new Set(paid.map(([item]) => item))]
  .map((item): ItemCount => [item, paid.reduce((sum, [other, n]) => sum + (other === item ? n : 0), 0)])
  .sort((a, b) => worthOf([b]) - worthOf([a]));
/**
 * It cuts the sorted list in two, so it relies on the most valuable items standing first.
 */
const BEST = 3;

/** Packages of levels, by product. */
const PACKAGES = {
  2200101: { price: 30, levels: 5 },
  2200102: { price: 68, levels: 12 },
  2200103: { price: 128, levels: 25 },
} as const;
/**
 * Kept out of `PACKAGES`, because whatever stands there is listed as a package and sold as a
 * number of levels.
 */
const PAID_PASS = 2_200_110;

type Aim = readonly [deed: Deed, target: number, points: number];
interface Period {
  kind: number;
  boxKind: number;
  /**
   * Aims are numbered from here and boxes from 50 further on. The periods start 100 apart, so each
   * has room for fifty of either.
   */
  firstId: number;
  /**
   * The item in which this period's points are paid out, not an amount. Each period has its own.
   */
  points: number;
  aims: readonly Aim[];
  /**
   * The last box must stay within what the aims bring together. The daily ones bring 110 points
   * for a last box at 100, the weekly ones 200 for 160 and the monthly ones 500 for 450.
   */
  boxes: readonly (readonly [points: number, rewards: readonly ItemCount[]])[];
}

const PERIODS: readonly Period[] = [
  {
    kind: PERIOD.DAILY,
    boxKind: PERIOD_TASK_KIND.DAY_TASK_TYPE,
    firstId: 720_001,
    points: 40_063,
    aims: [
      [DEED.EARNINGS, 2, 15],
      [DEED.JOURNEY, 1, 10],
      [DEED.RECRUIT, 1, 15],
      [DEED.ARENA, 3, 15],
      [DEED.HERO_LEVEL, 5, 10],
      [DEED.EQUIPMENT, 10, 10],
      [DEED.SHOP, 1, 10],
      [DEED.WIN_BATTLE, 5, 15],
      [DEED.CHAT, 1, 10],
    ],
    boxes: [
      [20, [journeyCoins(30)]],
      [40, [[REFINE_STONE, 10], journeyInsight(60)]],
      [
        70,
        [
          [JADE, 20],
          [RECRUIT_TICKET, 1],
        ],
      ],
      [
        100,
        [
          [JADE, 20],
          [RECRUIT_TICKET, 2],
        ],
      ],
    ],
  },
  {
    kind: PERIOD.WEEK,
    boxKind: PERIOD_TASK_KIND.WEEK_TASK_TYPE,
    firstId: 720_101,
    points: 40_064,
    aims: [
      [DEED.LOGIN, 5, 30],
      [DEED.RECRUIT, 10, 30],
      [DEED.ARENA, 15, 30],
      [DEED.TOWER, 5, 20],
      [DEED.BOSS, 4, 30],
      [DEED.DONATE, 5, 20],
      [DEED.SPEND_JADE, 1000, 40],
    ],
    boxes: [
      [50, [journeyCoins(150)]],
      [
        100,
        [
          [RECRUIT_TICKET, 1],
          [REFINE_STONE, 40],
        ],
      ],
      [
        160,
        [
          [JADE, 50],
          [RECRUIT_TICKET, 6],
        ],
      ],
    ],
  },
  {
    kind: PERIOD.MONTH,
    boxKind: PERIOD_TASK_KIND.MONTH_TASK_TYPE,
    firstId: 720_201,
    points: 40_065,
    aims: [
      [DEED.LOGIN, 20, 100],
      [DEED.RECRUIT, 60, 100],
      [DEED.WIN_BATTLE, 200, 100],
      [DEED.BOAT, 20, 80],
      [DEED.SPEND_JADE, 8000, 120],
    ],
    boxes: [
      [
        150,
        [
          [JADE, 100],
          [STAR_IRON, 60],
        ],
      ],
      [
        300,
        [
          [JADE, 100],
          [GREAT_BREAK_STONE, 2],
        ],
      ],
      [
        450,
        [
          [JADE, 200],
          [RECRUIT_TICKET, 23],
        ],
      ],
    ],
  },
];

/** The shop beside the pass takes what its own tasks bring. */
function besides(kind: number, points: number): ItemCount {
  // As much experience as points, so a daily task of 15 points also brings 15 of this.
  if (kind === PERIOD.DAILY) return [EXPERIENCE, points];
  // A weekly task brings the same coins whatever its points, a monthly one twice its points in
  // merit: 100 points give 200.
  return kind === PERIOD.WEEK ? journeyCoins(20) : [WAR_MERIT, 2 * points];
}

type TaskRow = Omit<RowOf<'TASK_FIG'>, 'id'>;
const tasks: Record<number, TaskRow> = {};
/**
 * Exported as `DROP_FIG`. A task finds its entry by `rewardId`, which is the task's own number
 * throughout.
 */
const rewards: Record<number, { rewards: readonly ItemCount[] }> = {};
// `points` is renamed to `item` because the loop over the aims needs that name for the amount.
for (const { aims, boxes, boxKind, firstId, kind, points: item } of PERIODS) {
  const common = { activity: PASS, period: kind };
  for (const [place, [deed, target, points]] of aims.entries()) {
    // `text` is a function that puts the target into words, so it is taken out and called; the
    // other fields of the deed go into the row as they are.
    const { text, ...way } = deeds[deed];
    const id = firstId + place;
    tasks[id] = {
      ...common,
      taskType: TASK_KIND.DAILY_TASK,
      rewardId: id,
      text: text(target),
      target,
      ...way,
      deed,
    };
    // The third daily aim is task 720_003 and gives 15 of item 40_063 and 15 experience.
    rewards[id] = {
      rewards: [[item, points], besides(kind, points)],
    };
  }
  for (const [place, [target, goods]] of boxes.entries()) {
    // The four daily boxes become 720_051 to 720_054, clear of the nine aims at 720_001 to
    // 720_009.
    const id = firstId + 50 + place;
    // A box is a task too, but its target is a number of points and it has no deed. Its text and
    // `jump` are therefore set here, and `boxKind` tells it from the aims.
    tasks[id] = { ...common, taskType: boxKind, rewardId: id, text: `活跃度达到${target}`, target, jump: 2 };
    rewards[id] = { rewards: goods };
  }
}

/**
 * Used twice, as the page of rules and, joined by line breaks, as the activity's description. The
 * four weeks named here have to agree with the 28 days below.
 */
const RULES = [
  '完成每日、每周与当期任务获得活跃度，提升战令等级。',
  '每一级都有免费奖励；解锁仙途战令后，还可领取全部进阶奖励。',
  '每期战令持续四周，未领取的奖励会随信奉上。',
];

export const tables = {
  PLAY_RULE_FIG: { 201: rule(...RULES) },
  ACTIVITY_TIME_FIG: {
    [PASS]: {
      name: '仙途战令',
      description: RULES.join('\n'),
      group: GROUP.TARGET,
      kind: KIND.GOD_SEVEN_TYPE,
      timeType: 3,
      time: [1, 28],
      every: 28,
      theme: 'battle_pass',
    },
  },
  TASK_ACT_FIG: {
    [PASS]: {
      packages: keysOf(PACKAGES),
      paidPass: PAID_PASS,
      preview: paidInAll.slice(0, BEST),
      further: paidInAll.slice(BEST),
      worth: Math.round(yuanFor(paidInAll)),
    },
  },
  TASK_ACT_AWARD_FIG: numbered(levels),
  TASK_FIG: tasks,
  DROP_FIG: rewards,
  RECHARGE_FIG: {
    ...keyed(PACKAGES, ({ levels: more, price }) => ({
      type: CHARGE_TYPE.PASS_LEVELS,
      name: `战令提升${more}级`,
      price,
      amount: more,
    })),
    [PAID_PASS]: { type: CHARGE_TYPE.PAID_PASS, name: '仙途战令', price: 98 },
  },
} satisfies TableData;
