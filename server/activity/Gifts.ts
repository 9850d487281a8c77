/** Gifts that are bought first and then taken: what a role has of them, whoever sells them. */
import type { ItemCount } from '../../data/tables/Tables.ts';
import { times } from '../shop/bag.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../world/Refusal.ts';

export interface Gifts {
  /**
   * By row: how often it was bought, and how often what was bought was taken. Whoever pays twice before the first payment is
   * told of has bought more than there is for sale.
   */
  bought: Record<number, number>;
  taken: Record<number, number>;
}

export const noGifts = (): Gifts => ({ bought: {}, taken: {} });

/** As players read it beside the limit. */
export const boughtOf = ({ bought }: Gifts, row: number, limit = Number.POSITIVE_INFINITY): number =>
  Math.min(bought[row] ?? 0, limit);

export const waitingOf = ({ bought, taken }: Gifts, row: number): number =>
  (bought[row] ?? 0) - (taken[row] ?? 0);

export function countBought({ bought }: Gifts, row: number): void {
  bought[row] = (bought[row] ?? 0) + 1;
}

/** Refuses when none waits. */
export function countTaken(gifts: Gifts, row: number): void {
  if (waitingOf(gifts, row) <= 0) throw new Refusal(CANNOT_BE_CLAIMED);
  gifts.taken[row] = (gifts.taken[row] ?? 0) + 1;
}

/** What was bought and not taken. */
export const waitingGoods = (gifts: Gifts, goodsOf: (row: number) => readonly ItemCount[]): ItemCount[] =>
  Object.keys(gifts.bought)
    .map(Number)
    .flatMap(row => times(goodsOf(row), waitingOf(gifts, row)));
