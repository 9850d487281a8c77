/** Stations of the mine: what it takes to hold one, and to drive others away from there. */
import type { Reason } from './Reason.ts';

const IS_FULL = 4250;
const INCOME_WAITS = 4253;
const TOO_WEAK = 4254;
const NO_FORAGE = 4255;
const NOT_THERE = 4256;
const NO_ORDERS = 4257;
const TOO_WEAK_FOR_MANY = 4258;

/** So many challenges one after the other, and the vigour that each of them may take. */
export const MANY_RAIDS = 5;
export const VIGOUR_OF_A_RAID = 10;

interface Means {
  readonly vigour: number;
  readonly forage: number;
  /** What the last station has brought. */
  readonly incomeWaits: boolean;
}

interface Station {
  readonly isFull: boolean;
  readonly row: { readonly requiredStoneA: number; readonly occupyPrice: number };
}

export function whyNotOccupy(
  { forage, incomeWaits, vigour }: Means,
  { isFull, row }: Station,
): Reason | undefined {
  if (incomeWaits) return [INCOME_WAITS];
  if (isFull) return [IS_FULL];
  if (forage < row.occupyPrice) return [NO_FORAGE];
  return vigour < row.requiredStoneA ? [TOO_WEAK] : undefined;
}

/** Whoever has less may still try it once. */
export function whyTooWeak(vigour: number, count: number): Reason | undefined {
  const needed = VIGOUR_OF_A_RAID * count;
  return count > 1 && vigour < needed ? [TOO_WEAK_FOR_MANY, String(needed)] : undefined;
}

export function whyNotRaid(
  { isThere, orders, vigour }: { isThere: boolean; orders: number; vigour: number },
  count: number,
): Reason | undefined {
  const weakness = whyTooWeak(vigour, count);
  if (weakness) return weakness;
  if (!isThere) return [NOT_THERE];
  return orders < count ? [NO_ORDERS] : undefined;
}
