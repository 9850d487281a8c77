/*
 * Sample arguments that open three windows of the lineup tower with 1.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  LINEUP_TOWER_RANK_VIEW: [1],
  LINEUP_TOWER_PASS_RAWARD_VIEW: [1],
  LINEUP_TOWER_ACH_REWARD_VIEW: [1],
} satisfies WindowArguments;
