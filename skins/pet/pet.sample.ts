/*
 * Sample arguments for one window, checked against the type WindowArguments.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { MAID_BUYTIMES_VIEW: [20, 0, 10, 1] } satisfies WindowArguments;
