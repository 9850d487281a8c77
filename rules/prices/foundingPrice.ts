/** What founding a guild costs. Honoured guests do it for nothing, and whoever has bought a month card is one. */
import type { ItemCount } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';
import { parameter } from '../parameters.ts';

/** The parameter with the price for everybody else. */
const PRICE = 145;

export const foundingPrice = (read: ReadRow, vipLevel: number): ItemCount | undefined =>
  vipLevel > 0 ? undefined : parameter(read, PRICE);
