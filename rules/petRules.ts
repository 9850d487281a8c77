/** Numbers of the pet's garden by which its windows and the server go alike. */

/** More of the guardian's points: what one purchase costs of item 1001, and how many it brings. */
export const POWER_PRICE = 20;
export const POWER_GAIN = 20;

/** Things that lie in the grass each day. */
export const PICKUPS = 5;

/** By fountain. */
export const FOUNTAIN_ITEMS = [202_405, 202_406] as const;
/** One that flows for more days takes nothing. */
export const FOUNTAIN_FULL = 122;
