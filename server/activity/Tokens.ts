/** Things that count in one activity only, and go with it. Those of them that were paid for come back as the jade that they have cost. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE, LUCKY_TICKET } from '#data/const/items';
import { jadeFor, worthOf } from '../../data/tables/shop/Worth.ts';
import type { ItemCount, RowOf } from '../../data/tables/Tables.ts';
import { countOf, pay } from '../shop/bag.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By token: how many the role has paid for since the activity began. */
    paidTokens: Record<number, number>;
    /** What they have cost, in jade. */
    tokenCosts: Record<number, number>;
  }
}

const { CELEBRATION_ITEM, PRAY_ALTAR_ITEM } = ActivityConst;

const TOKENS: readonly number[] = [
  ...Object.values(CELEBRATION_ITEM),
  ...Object.values(PRAY_ALTAR_ITEM),
  LUCKY_TICKET,
];
const isToken = (item: number): boolean => TOKENS.includes(item);

export const withoutTokens = (goods: readonly ItemCount[]): ItemCount[] =>
  goods.filter(([item]) => !isToken(item));

type Offer = Pick<RowOf<'DIRECT_BIG_RECHARGE_FIG'>, 'consume' | 'price' | 'rewards'>;

/** What is left of the price when all else in the gift is paid. */
function costOfTokens({ consume, price, rewards }: Offer): number {
  const [, paid] = consume ? [JADE, consume] : jadeFor(price);
  return Math.max(0, paid - worthOf(withoutTokens(rewards)));
}

/** Of a gift that comes too late for its tokens to be of use. */
export function afterTheEnd(offer: Offer): ItemCount[] {
  const goods = withoutTokens(offer.rewards);
  return goods.length === offer.rewards.length ? goods : [...goods, [JADE, Math.ceil(costOfTokens(offer))]];
}

export function notePaid({ state }: Role, offer: Offer): void {
  const tokens = offer.rewards.filter(([item]) => isToken(item));
  const share = costOfTokens(offer) / worthOf(tokens);
  for (const [item, count] of tokens) {
    state.paidTokens[item] = (state.paidTokens[item] ?? 0) + count;
    state.tokenCosts[item] = (state.tokenCosts[item] ?? 0) + share * worthOf([[item, count]]);
  }
}

/** All of these that are left. What was given for nothing has been used first. */
export function takeTokens(role: Role, items: readonly number[]): ItemCount[] {
  const left = items.map((item): ItemCount => [item, countOf(role, item)]).filter(([, count]) => count > 0);
  if (left.length > 0) pay(role, left, CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY);
  const { paidTokens, tokenCosts } = role.state;
  const jade = left.reduce((sum, [item, count]) => {
    const paid = paidTokens[item] ?? 0;
    const cost = tokenCosts[item] ?? 0;
    return paid > 0 ? sum + (cost * Math.min(count, paid)) / paid : sum;
  }, 0);
  for (const item of items) {
    delete paidTokens[item];
    delete tokenCosts[item];
  }
  return jade > 0 ? [[JADE, Math.ceil(jade)]] : [];
}
