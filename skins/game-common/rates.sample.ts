/*
 * Sample arguments that open the rates window with three groups of prizes.
 */
import type { WindowArguments } from '#core/GameViewer';

const prizes = [1001, 1002, 1004, 200_802, 200_803, 200_804, 340_003];

/**
 * The groups overlap: 1, 3 and 6 prizes, each from 1001 on.
 */
export const args = {
  RATE_INFO_VIEW: [
    0,
    [1, 3, 6].map((count, i) => ({
      rate: [5, 25, 70][i] ?? 0,
      reward: prizes.slice(0, count).map(item => [item, 0] as const),
    })),
  ],
} satisfies WindowArguments;
