/*
 * Sample arguments for the cloud windows and for the victory window as the northern expedition
 * opens it.
 */
import type { WindowArguments } from '#core/GameViewer';
import { SystemConst } from '#data/const/SystemConst';

/**
 * `as const` keeps the drops as pairs; without it they would widen to `number[][]`.
 */
const foe = {
  x: 3,
  y: 2,
  health: 0.64,
  name: '守关者·九尾蛮王',
  quality: 5,
  figureId: 61_023,
  dropRewards: [
    [1002, 3000],
    [1004, 300],
    [1020, 20],
  ] as const,
};

export const args = {
  FUBEN_WIN: [SystemConst.FEATURE_ID.NORTHERN_EXPEDITION],
  CARBON_CLOUD_BOSS_UI: [foe],
  CARBON_CLOUD_REWARD_UI: [
    1,
    [
      [1001, 20, 0],
      [201_407, 3, 0],
    ],
  ],
  CLOUD_REWARD_SHOW: [4],
} satisfies WindowArguments;
