/** What draws cost: tickets first, and for the missing ones their share of the price in another item. */
import type { ItemCount } from '#data/tables/Tables';

/** `price` is that of all `draws` without a ticket, `owned` how many tickets the player has. */
export function drawPrice(
  draws: number,
  ticket: number,
  owned: number,
  [item, count]: ItemCount,
): ItemCount[] {
  // Some hosts sell nothing but tickets.
  if (item === ticket) return [[ticket, count]];
  const tickets = Math.min(owned, draws);
  const prices: ItemCount[] = [
    [ticket, tickets],
    [item, (count * (draws - tickets)) / draws],
  ];
  return prices.filter(([, amount]) => amount > 0);
}

/** Who looks for treasures may choose one after so many draws. */
export const DRAWS_FOR_TREASURE = 200;
