/*
 * Sample arguments for two windows of drawn heroes, listed under each window's name.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  RECRUIT_GET_HERO_CARD_UI: [
    [54_002, 53_001, 54_007, 53_004, 54_010, 53_007, 54_012, 53_005, 54_017, 53_001],
  ],
  RECRUIT_GET_HERO_UI: [[[53_001, 2], 53_004, 54_010]],
} satisfies WindowArguments;
