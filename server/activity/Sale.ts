/** How things are sold for money. The feature that sells them says so under `sales`, by the type of the product's row. */
import type { ChargeRow } from '../../data/tables/Tables.ts';
import { Refusal, SOLD_OUT } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';

export interface Product extends ChargeRow {
  id: number;
}

export interface Sale {
  /** Refuses whatever can't be had now, before anything is paid. */
  check?(role: Role, product: Product): void;
  /**
   * How many the role can still have, where there is a limit: for none, the order is refused. There are no more orders than that, and
   * a publisher takes the money for each of them once: so nobody pays for what he can't have, however late the first payment is told of.
   */
  left?(role: Role, product: Product): number;
  /**
   * It is paid, and brings what it would have brought as it was ordered, `at` that moment: what it was ordered for may be over,
   * sold out or begun anew by now, and the role may have left the game. Only what nobody can have twice is refused.
   */
  deliver(role: Role, product: Product, at: number): void;
}

export type Sales = Readonly<Record<number, Sale | undefined>>;

/** Refuses what can't be had now; tells how many can where there is a limit. */
export function checkSale(sale: Sale, role: Role, product: Product): number | undefined {
  sale.check?.(role, product);
  const left = sale.left?.(role, product);
  if (left !== undefined && left <= 0) throw new Refusal(SOLD_OUT);
  return left;
}
