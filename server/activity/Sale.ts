/** How things are sold for money. The feature that sells them says so under `sales`, by the type of the product's row. */
import type { ChargeRow } from '../../data/tables/Tables.ts';
import type { Role } from '../world/Role.ts';

export interface Product extends ChargeRow {
  id: number;
}

export interface Sale {
  /** Refuses whatever cannot be delivered, before anything is paid. */
  check?(role: Role, product: Product): void;
  /** It is paid; the role may have left the game meanwhile. */
  deliver(role: Role, product: Product): void;
}

export type Sales = Readonly<Record<number, Sale | undefined>>;
