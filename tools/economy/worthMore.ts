/** Compares what two roles have, or one before and after. */
import { worthOf } from '../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';

/** How many of each item. */
export type Goods = Record<number, number>;

/** In jade, what one has more than the other; some things may be `left` out. */
export const worthMore = (one: Goods = {}, other: Goods = {}, left: readonly number[] = []): number =>
  worthOf(
    Object.keys({ ...one, ...other }).flatMap((key): ItemCount[] => {
      const item = Number(key);
      const more = (one[item] ?? 0) - (other[item] ?? 0);
      return more === 0 || left.includes(item) ? [] : [[item, more]];
    }),
  );
