/*
 * Sample arguments for the stone mine's reward and station windows.
 */
import type { WindowArguments } from '#core/GameViewer';

const income = [
  [1002, 24_000],
  [200_302, 4],
  [1021, 2400],
] as const;

export const args = { CARBON_STONE_REWARD: [income], CARBON_STONE_STATION: [2] } satisfies WindowArguments;
