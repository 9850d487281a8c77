/*
 * Opens the plan's reward window with one sample number.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { INVEST_PLAN_REWARD_INFO_VIEW: [2004] } satisfies WindowArguments;
