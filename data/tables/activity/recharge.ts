/** Jade for money. What else is sold for money stands with the feature that sells it. */
import { numbered } from '../Rows.ts';
import type { TableData } from '../Tables.ts';

const PRICES = [6, 30, 68, 128, 198, 328, 648];

export const tables = {
  RECHARGE_FIG: numbered(
    PRICES.map(price => ({
      type: 1,
      name: `${price * 10}仙玉`,
      price,
      amount: price * 10,
      bonus: price * 10,
    })),
  ),
} satisfies TableData;
