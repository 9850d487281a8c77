/** The shops. Saves, goods and the ways there know them by these numbers; a new one takes a number that no other has had. */
import type { ValueOf } from './ValueOf.ts';

export const SHOP = {
  TREASURE: 1,
  /** Its goods change by the clock. */
  CHANGING: 2,
  ARENA: 3,
  COIN: 4,
  BOAT: 5,
  HERO: 8,
  CROSS_ARENA: 9,
  FATE_STAR: 10,
  TALISMAN: 15,
  BOUND_JADE: 17,
  WAR: 20,
  SOUL: 21,
  UNIVERSE: 22,
  PALACE: 23,
  BOSS: 24,
  GUILD: 25,
  DEVIL: 26,
  INVASION: 27,
  TEAM: 29,
  CHAOTIC: 30,
  LINEUP: 31,
  CLOUD: 32,
  /** On the garden's maps, and by its water. */
  STALLS: 33,
  WATERSIDE: 34,
} as const;
export type ShopId = ValueOf<typeof SHOP>;
