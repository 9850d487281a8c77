/*
 * Supplies sample opening arguments for a window, keyed by the window's name and checked against
 * `WindowArguments`.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { SINGLE_CHALLENGE_VIEW: [1] } satisfies WindowArguments;
