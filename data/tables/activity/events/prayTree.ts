/** The tree of prayers: it stands for a week, and comes again every third one. */

import { ActivityConst } from '#data/const/ActivityConst';
import { GREAT_STAR_STONE, JADE, RECRUIT_TICKET, STAR_IRON } from '#data/const/items';
import { journeyCoins } from '../../Rows.ts';
import type { ItemCount, TableData } from '../../Tables.ts';
import { sinceDay } from '../Festivals.ts';

declare module '../../Tables.ts' {
  interface Tables {
    /** What the tree brings as it grows. */
    ACTVITY_WARM_UP_FIG: PrayTreeRow;
  }
  interface PrayTreeRow extends Row {
    activity: number;
    need: number;
    rewards: readonly ItemCount[];
    /** Three prizes that prayers may bring besides, and how likely each prayer does, in percent. */
    luck: number;
    prizes: readonly ItemCount[];
  }
}

export const TREE = 23_001;

const LUCK = 6;
const PRIZES: readonly ItemCount[] = [
  [GREAT_STAR_STONE, 3],
  [RECRUIT_TICKET, 10],
  [JADE, 300],
];
const STEPS: readonly (readonly [need: number, rewards: readonly ItemCount[]])[] = [
  [100, [journeyCoins(90)]],
  [200, [[RECRUIT_TICKET, 3]]],
  [
    350,
    [
      [JADE, 100],
      [STAR_IRON, 20],
    ],
  ],
  [500, [[RECRUIT_TICKET, 5]]],
  [
    700,
    [
      [JADE, 200],
      [STAR_IRON, 40],
    ],
  ],
  [
    1000,
    [
      [JADE, 500],
      [GREAT_STAR_STONE, 2],
    ],
  ],
];

export const tables = {
  ACTIVITY_TIME_FIG: {
    [TREE]: {
      name: '许愿灵树',
      kind: ActivityConst.KIND.PRAY_TREE,
      group: ActivityConst.GROUP.PRAY_TREE,
      timeType: 3,
      time: [1, 7],
      every: 21,
      ...sinceDay(2),
    },
  },
  ACTVITY_WARM_UP_FIG: Object.fromEntries(
    STEPS.map(([need, rewards], i) => [i + 1, { activity: TREE, need, rewards, luck: LUCK, prizes: PRIZES }]),
  ),
} satisfies TableData;
