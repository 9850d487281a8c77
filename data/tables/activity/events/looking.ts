/** Looking for treasures: weapons, mounts, fate stars and talismans, each with draws of its own. */

import { ActivityConst } from '#data/const/ActivityConst';
import { FATE_STAR_STONE, JADE, MOUNT_HERB, STAR_DUST, TALISMAN_ELIXIR, WEAPON_ORE } from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins } from '../../Rows.ts';
import { tables as items } from '../../shop/items.ts';
import type { ItemCount, ItemRow, ParamRow, TableData } from '../../Tables.ts';

declare module '../../Tables.ts' {
  interface DrawRow {
    name?: string;
  }
}

const { LOOKING_ID_MD, LOOKING_ID_SP, LOOKING_ID_SQ, LOOKING_ID_ZQ } = ActivityConst.LOOKING_ID;
const { TYPE_FATE_STAR, TYPE_RIDE, TYPE_SHENBING, TYPE_TALISMAN } = PackageConst.ITEM_TYPE;
const ONE = 100;

interface Find {
  id: number;
  name: string;
  type: number;
  ticket: number;
  /** What is found when it is no treasure. */
  materials: readonly ItemCount[];
}

export const finds: readonly Find[] = [
  {
    id: LOOKING_ID_SQ,
    name: '神兵',
    type: TYPE_SHENBING,
    ticket: 40_253,
    materials: [
      [202_302, 5],
      [WEAPON_ORE, 15],
    ],
  },
  {
    id: LOOKING_ID_MD,
    name: '命星',
    type: TYPE_FATE_STAR,
    ticket: 40_251,
    materials: [
      [FATE_STAR_STONE, 15],
      [STAR_DUST, 150],
    ],
  },
  {
    id: LOOKING_ID_SP,
    name: '法宝',
    type: TYPE_TALISMAN,
    ticket: 40_257,
    materials: [[TALISMAN_ELIXIR, 5], journeyCoins(90)],
  },
  {
    id: LOOKING_ID_ZQ,
    name: '坐骑',
    type: TYPE_RIDE,
    ticket: 40_256,
    materials: [
      [202_301, 5],
      [MOUNT_HERB, 15],
    ],
  },
];

const all = Object.entries(items.ITEM as Record<string, ItemRow>);
const treasures = (type: number, ...qualities: number[]): ItemCount[] =>
  all
    .filter(([, row]) => row.type === type && qualities.includes(row.quality))
    .map(([id]) => [Number(id), 1]);

/** Percent for each quality of treasures, the best first. Of some kinds there are none of a quality. */
const RATES = [
  [1, 6, 7],
  [8, 5],
  [20, 4],
] as const;
const WHOLE = 100;

/** Within a group all are equally likely. What is no treasure brings materials. */
function ratesOf({ materials, type }: Find) {
  const groups = RATES.map(([rate, ...qualities]) => ({ rate, prizes: treasures(type, ...qualities) }));
  const found = groups.filter(({ prizes }) => prizes.length > 0);
  const rest = WHOLE - found.reduce((sum, { rate }) => sum + rate, 0);
  return [...found, { rate: rest, prizes: materials }].map(({ prizes, rate }) => [
    [-1, rate] as const,
    ...prizes.map(([item, count]) => [1, item, count] as const),
  ]);
}

/** Keyed by find: how much it takes for a treasure of the player's own, and which it is. */
export const lookingParameters = {
  [PARAMETER.LOOKING_TREASURES]: {
    value: finds.map(({ id, ticket, type }) => [id, 0, treasures(type, 7)[0]?.[0] ?? 0, ticket] as const),
  },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  TREASURE_PARAM_FIG: Object.fromEntries(
    finds.map(find => [
      find.id,
      {
        name: find.name,
        costItemId: find.ticket,
        singleCost: [JADE, ONE] as const,
        tenCost: [JADE, ONE * 10] as const,
        sureAfter: 0,
        rates: ratesOf(find),
      },
    ]),
  ),
} satisfies TableData;
