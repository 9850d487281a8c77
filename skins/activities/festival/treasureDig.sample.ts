/*
 * Sample arguments for three digging windows, which share one number.
 */
import type { WindowArguments } from '#core/GameViewer';

const DIG = 28_201;

export const args = {
  EXCHANGE_VIEW: [DIG],
  MJ_RECHARGE_VIEW: [DIG],
  TREASURE_MJ_REWARD_VIEW: [DIG],
} satisfies WindowArguments;
