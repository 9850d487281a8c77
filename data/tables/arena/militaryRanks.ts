/** The military ranks of the sky arena, the lowest first, and what the best of a season get. */
import { numbered, range } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';

interface MilitaryRankRow extends Row {
  /** As men and as women hold it. */
  name: string;
  name2: string;
  /** `military_<icon>_png`. */
  icon: number;
  /** So many lead to the next one; the highest rank has none. */
  points?: number;
  /** At the end of a season. */
  rewards: readonly ItemCount[];
  /** 1 for those whose rewards are shown to everybody. */
  listed?: 1;
}

declare module '../Tables.ts' {
  interface Tables {
    ARENA_FIG: MilitaryRankRow;
    /** By place. */
    LAdder_REWARD_FIG: TopPlaceRow;
  }
  interface TopPlaceRow extends Row {
    rewards: readonly ItemCount[];
  }
}

/** Each order has five steps. */
const ORDERS: readonly (readonly [name: string, name2: string])[] = [
  ['游侠', '游侠'],
  ['剑客', '剑姬'],
  ['灵将', '灵姬'],
  ['天将', '天姬'],
  ['神君', '神女'],
  ['天尊', '元君'],
];
const STEPS = ['一阶', '二阶', '三阶', '四阶', '五阶'];

/** Below it, nobody has a place among the best. */
export const TOP_RANK = 20;
const PLACES = 15;

const ranks = ORDERS.flatMap(([name, name2], order) =>
  STEPS.map((step, i): Omit<MilitaryRankRow, 'icon'> => {
    const rank = order * STEPS.length + i + 1;
    const isLast = rank === ORDERS.length * STEPS.length;
    return {
      name: `${name}·${step}`,
      name2: `${name2}·${step}`,
      ...(!isLast && { points: 60 + 20 * order }),
      rewards: [
        [1001, 5 * rank],
        [1005, 100 * rank],
        [200_229, Math.ceil(rank / 7)],
      ],
      ...(i === STEPS.length - 1 && { listed: 1 as const }),
    };
  }),
);

export const tables = {
  ARENA_FIG: numbered(ranks.map((rank, i): MilitaryRankRow => ({ ...rank, icon: i + 1 }))),
  LAdder_REWARD_FIG: numbered(
    range(1, PLACES).map(place => ({
      rewards: [[1001, 20 * (PLACES + 1 - place)] as const, [200_229, 21 - place] as const],
    })),
  ),
} satisfies TableData;
