/** What buying costs. The client shows what the server takes, so both ask here. */
import type { ItemCount } from '#data/tables/Tables';

export interface Priced {
  /** Of one, before the discount. */
  readonly cost: ItemCount;
  /** The share of it that is left to pay, in ten-thousandths; all of it when empty. */
  readonly discount?: number | '';
}

const FULL_PRICE = 10_000;

/** Of one. Discounts count in whole per cent. */
export function goodsPrice({ cost: [item, price], discount }: Priced): ItemCount {
  const percent = Math.floor((discount || FULL_PRICE) / 100);
  return [item, Math.floor((price * percent) / 100)];
}

/** Attempts may cost more with each that was bought before. */
export interface AttemptPrice {
  readonly item: number;
  /** Of the first one. */
  readonly price: number;
  /** So much more for each further one. */
  readonly step?: number;
}

/** Of `count` attempts for a player who has bought some already. */
export function attemptsPrice(
  { item, price, step = 0 }: AttemptPrice,
  bought: number,
  count: number,
): ItemCount {
  return [item, count * (price + bought * step) + (step * count * (count - 1)) / 2];
}
