/** One place in the bag window: a thing, or a hero that the player does not take along. */
import { HeroData } from '#game/model/hero/HeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';

export type Owned = BagPropItemData | HeroData;

export interface BagEntry {
  readonly data: Owned;
  /** The player is choosing several at once, and has chosen this one. */
  readonly isChoosing: boolean;
  readonly isChosen: boolean;
}

/** Heroes have items of their own that stand for them. */
export const itemIdOf = (owned: Owned): number => (owned instanceof HeroData ? owned.configId : owned.itemId);

export const uidOf = (owned: Owned): number => (owned instanceof HeroData ? owned.instanceId : owned.uid);
