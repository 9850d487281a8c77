/** What windows show of a gift that is bought with money or jade, whichever activity sells it. */
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { moneyAmount, pricedDescription } from '../../common/realMoney.ts';

export interface SoldRow {
  /** The product that is paid for. */
  id: number;
  activity: number;
  need: number;
  des: string;
  rewards: readonly ItemCount[];
  level: number;
  /** Tiers of one gift are bought and taken together. */
  group: number;
  /** On all of them: the activity is told before the order. */
  isMid: true;
  buyLimit: number;
  /** 1 for the whole activity, else for each day. */
  limitType: number;
  /** Of the race on a new server. */
  climbing: number;
}

export const soldRow = (activity: number, row: RowOf<'DIRECT_BIG_RECHARGE_FIG'>): SoldRow => ({
  id: row.recharge,
  activity,
  need: moneyAmount(row),
  des: pricedDescription(row),
  rewards: row.rewards,
  level: row.level?.[0]?.[0] ?? 0,
  group: row.group,
  isMid: true,
  buyLimit: row.buyLimit ?? 0,
  limitType: row.limitType ?? 0,
  climbing: row.climbing ?? 0,
});
