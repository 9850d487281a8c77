/** How things are sold for money. The feature that sells them says so under `sales`, by the type of the product's row. */
import type { ChargeRow } from '../../data/tables/Tables.ts';
import type { Role } from '../world/Role.ts';

export interface Product extends ChargeRow {
  id: number;
}

export interface Sale {
  /**
   * Refuses whatever can't be had now: before anything is paid, and once more before it is delivered, since several may have
   * been ordered by then.
   */
  check?(role: Role, product: Product): void;
  /** It is paid; the role may have left the game meanwhile. */
  deliver(role: Role, product: Product): void;
  /**
   * What was ordered before a limit has begun anew doesn't count towards the new one. Tells whether it was such an order, and
   * has delivered it then.
   */
  deliverOld?(role: Role, product: Product, orderedAt: number): boolean;
  /**
   * What comes of a payment that `check` refuses by then; without it, jade of the same worth. `isRepeated` when the same was
   * bought since it was ordered.
   */
  deliverLate?(role: Role, product: Product, isRepeated: boolean): void;
}

export type Sales = Readonly<Record<number, Sale | undefined>>;
