/*
 * Sample arguments for the reward windows: one list of item and count pairs serves them all, and
 * the tips take its first three.
 */
import type { WindowArguments } from '#core/GameViewer';

/** All qualities, long names and large numbers. */
const rewards = [
  [1001, 888],
  [1002, 123_456_789_012],
  [55021, 1],
  [300041, 1],
  [340003, 12],
  [210002, 3],
  [200229, 10],
] as const;

const costs = [[1001, 200]] as const;
export const args = {
  COMMON_REWARD_ALERT: ['分解后将返还以下材料，是否继续？', rewards, costs, null],
  COMMON_REWARD_VIEW: [rewards],
  PRIZE_UI: [rewards, '藏宝匣'],
  GET_REWARDS: [rewards],
  REWARD_TIPS: [rewards.slice(0, 3), 300, 900],
} satisfies WindowArguments;
