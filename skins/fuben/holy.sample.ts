/*
 * Sample arguments for two holy windows; the reward window takes its list, title and condition
 * ready-made.
 */
import type { WindowArguments } from '#core/GameViewer';

const rewards = [
  [1001, 120],
  [202_322, 13],
] as const;

export const args = {
  CARBON_HOLY_REWARD_UI: [rewards, '等级宝箱', '禁地达到9级可领取'],
  CARBON_HOLY_TRAIN_UI: [5],
} satisfies WindowArguments;
