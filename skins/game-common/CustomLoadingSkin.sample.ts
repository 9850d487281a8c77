/*
 * Sample arguments that open the loading window at 100.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { CUSTOM_LOADING_VIEW: [100] } satisfies WindowArguments;
