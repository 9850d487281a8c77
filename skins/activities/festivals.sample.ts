/*
 * Sample arguments for six windows of the festivals, keyed by window name and checked against
 * WindowArguments.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  HOLIDAY_TIPS_VIEW: [27_001],
  ELITE_RECRUIT_CHANGE_VIEW: [27_007, 55_005],
  ELITE_RECRUIT_REWARD_VIEW: [27_007],
  TURN_SELF_CHOOSE_POP_VIEW: [27_008],
  WEAL_SELF_CHOOSE_POP_VIEW: [27_108],
  WEAL_SELF_FINISH_VIEW: [27_108],
} satisfies WindowArguments;
