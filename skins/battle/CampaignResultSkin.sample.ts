/*
 * Sample arguments for the result of a battle, with three rewards written as pairs of item id and
 * count and then turned into objects.
 */
import type { WindowArguments } from '#core/GameViewer';

const rewards = [
  [1002, 29_500],
  [1004, 3600],
  [200_229, 2],
].map(([itemId = 0, count = 0]) => ({ itemId, count }));

export const args = {
  CAMP_RESULT_UI: [0, null, null, rewards, false, 1, 60, undefined, { lostCount: 1 }, undefined],
} satisfies WindowArguments;
