/*
 * Supplies arguments for two windows; the rewards are ten piles of one item that differ in count
 * alone.
 */
import type { WindowArguments } from '#core/GameViewer';

const rewards = [3888, 300, 300, 30, 30, 30, 30, 30, 30, 30].map(count => ({ itemId: 1001, count }));

export const args = {
  PRAY_ALTAR_SELECTED_VIEW: [[[1], [6, 7], [12, 13, 14, 15, 16]]],
  PRAY_ALTAR_GET_VIEW: [10, { rewards, prayItems: 0, score: 250, points: 24, currency: 110 }],
} satisfies WindowArguments;
