import type { WindowArguments } from '#core/GameViewer';

export const args = {
  ALIEN_INVASION_ENT_VIEW: [{ centreId: 3, score: 1280 }],
  INVADE_LOG_VIEW: [{ centreId: 3, value1: 2, value2: 12, value3: 5, value4: 1, score: 1280 }],
  PLANES_DAY_REWARD_VIEW: [
    [
      [1001, 40],
      [1007, 70],
      [210_238, 30],
    ],
    0,
  ],
  SEVERE_WOUND_VIEW: ({ ARENA }) => {
    ARENA.planesWound ??= { endTime: Math.floor(Date.now() / 1000) + 280, name: '素衣问剑' };
    return [0];
  },
} satisfies WindowArguments;
