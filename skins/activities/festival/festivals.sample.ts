/*
 * Sample opening arguments for festival windows, checked against WindowArguments;
 * ELITE_RECRUIT_CHANGE_VIEW takes two numbers, the others one.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  HOLIDAY_TIPS_VIEW: [27_001],
  ELITE_RECRUIT_CHANGE_VIEW: [27_007, 55_005],
  HOLIDAY_HERO_BACK_CUT_VIEW: [27_107],
  HOLIDAY_HERO_BACK_PREVIEW_VIEW: [27_107],
  ELITE_RECRUIT_REWARD_VIEW: [27_007],
  TURN_SELF_CHOOSE_POP_VIEW: [27_008],
} satisfies WindowArguments;
