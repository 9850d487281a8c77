/*
 * Sample arguments that open the boss reward window with 1 and 3.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { BOSS_REWARD_UI: [1, 3] } satisfies WindowArguments;
