/** What it costs to get up at once in the guild battle: it is paid by the second. */
import { PARAMETER } from '#data/const/parameters';
import { type Milliseconds, SECOND } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';
import { parameter } from '../parameters.ts';

export function restPrice(read: ReadRow, rest: Milliseconds): ItemCount {
  const [item, price] = parameter(read, PARAMETER.GUILD_REST_PRICE);
  return [item, price * Math.ceil(rest / SECOND)];
}
