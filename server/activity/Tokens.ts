/** Things that count in one activity only, and go with it. Those of them that were paid for come back as jade. */
import { ActivityConst } from '#core/const/ActivityConst';
import { CommonConst } from '#core/const/CommonConst';
import { JADE } from '#core/const/items';
import { TICKET } from '../../data/tables/activity/events/luckyStar.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { countOf, pay } from '../shop/bag.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By token: how many the role has paid for since the activity began. */
    paidTokens: Record<number, number>;
  }
}

const { CELEBRATION_ITEM, PRAY_ALTAR_ITEM } = ActivityConst;

/** How much jade each is worth afterwards: much less than it costs, or gifts would be bought for that jade. */
const JADE_FOR: Readonly<Record<number, number>> = {
  [CELEBRATION_ITEM.SHOP]: 1,
  [CELEBRATION_ITEM.SMASH]: 10,
  [PRAY_ALTAR_ITEM.PRAY]: 10,
  [PRAY_ALTAR_ITEM.ROB]: 10,
  [PRAY_ALTAR_ITEM.SHOP]: 0,
  [TICKET]: 10,
};

const isToken = (item: number): boolean => item in JADE_FOR;

export const withoutTokens = (goods: readonly ItemCount[]): ItemCount[] =>
  goods.filter(([item]) => !isToken(item));

/** Of what was paid for and comes too late to be of use. */
export const tokensAsJade = (goods: readonly ItemCount[]): ItemCount[] =>
  goods.map(([item, count]) => (isToken(item) ? [JADE, count * (JADE_FOR[item] ?? 0)] : [item, count]));

export function notePaid({ state }: Role, goods: readonly ItemCount[]): void {
  for (const [item, count] of goods)
    if (isToken(item)) state.paidTokens[item] = (state.paidTokens[item] ?? 0) + count;
}

/** All of these that are left. What was given for nothing has been used first. */
export function takeTokens(role: Role, items: readonly number[]): ItemCount[] {
  const left = items.map((item): ItemCount => [item, countOf(role, item)]).filter(([, count]) => count > 0);
  if (left.length > 0) pay(role, left, CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY);
  const { paidTokens } = role.state;
  const paid = left.map(([item, count]): ItemCount => [item, Math.min(count, paidTokens[item] ?? 0)]);
  for (const item of items) delete paidTokens[item];
  return tokensAsJade(paid);
}
