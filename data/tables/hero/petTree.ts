/** How players care for the tree in the spirit animal's garden, and what it drops for it. */
import { COIN, JADE } from '#data/const/items';
import { type Currency, priceIn } from '../shop/Worth.ts';
import type { ItemCount, RewardRow, TableData } from '../Tables.ts';
import { PET_FOOD } from './pet.ts';

interface TreeRow extends RewardRow {
  /** 1 to 3: watering, pruning, a wish. */
  kind: number;
  cost: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    MAID_GIVE_FIG: TreeRow;
  }
}

const { BEAD, CHARM, FEATHER, FRUIT } = PET_FOOD;
/** Of what shops ask. */
const IN_JADE = 0.8;

const careFor = (kind: number, reward: ItemCount, currency: Currency, share = 1) => ({
  kind,
  cost: [priceIn(currency, [reward], share)],
  rewards: [reward],
});

export const tables = {
  MAID_GIVE_FIG: {
    1: careFor(1, [FRUIT, 8], COIN),
    2: careFor(1, [FRUIT, 20], COIN),
    3: careFor(2, [BEAD, 20], COIN),
    4: careFor(2, [BEAD, 12], JADE, IN_JADE),
    5: careFor(3, [FEATHER, 6], JADE, IN_JADE),
    6: careFor(3, [CHARM, 6], JADE, IN_JADE),
  },
} satisfies TableData;
