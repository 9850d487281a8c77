/*
 * Supplies a sample custom gift for opening its selection window, with items made from a few ids.
 */
import type { WindowArguments } from '#core/GameViewer';

const items = [1002, 1004, 200_301].map(itemId => ({ itemId, count: 500 }));

/**
 * The first item is fixed, and three slots each offer all three items. Only one choice, 1004, is
 * made, so the sample shows a gift half filled.
 */
export const args = {
  CUSTOM_SELECT_GIFT_WIN: [
    {
      actId: 27_005,
      childId: 2_700_501,
      buyCount: 0,
      buyLimit: 3,
      canClaim: false,
      fixedItems: items.slice(0, 1),
      slotPools: [{ items }, { items }, { items }],
      chosenItems: items.slice(1, 2),
    },
  ],
} satisfies WindowArguments;
