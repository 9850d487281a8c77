/** What is sold for the garden is sold only as long as there is a use for it. */
import { GardenConst } from '#data/const/GardenConst';
import { GARDEN_KEY } from '#data/const/items';
import type { GardenEventRow } from '#data/tables/Tables';
import type { Reason } from './Reason.ts';

const { ITEM_KIND } = GardenConst;
export const ALL_OPENED = 4242;
export const ALL_GATHERED = 4243;

const takesKey = ({ cost, secondCost }: GardenEventRow) =>
  cost?.[0] === GARDEN_KEY || secondCost?.[0] === GARDEN_KEY;

/** `left` is what may still happen on the maps, `keys` what the player has of them. */
export function whyNotSold(kind: number, left: readonly GardenEventRow[], keys: number): Reason | undefined {
  if (kind === ITEM_KIND.KEY && left.filter(takesKey).length <= keys) return [ALL_OPENED];
  if (kind === ITEM_KIND.POWER && !left.some(({ power = 0 }) => power > 0)) return [ALL_GATHERED];
  return undefined;
}
