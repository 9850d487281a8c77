/*
 * Sample arguments for two chaotic windows, both opened on chapter 1.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  CHAOTIC_BATTLE_INFO_VIEW: [{ chapter: 1 }],
  CHAOTIC_TEAM_CHOOSE_VIEW: [{ chapter: 1 }],
} satisfies WindowArguments;
