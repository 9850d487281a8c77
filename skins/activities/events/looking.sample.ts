/*
 * Exports the arguments of one window, checked against WindowArguments by satisfies.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { LOOKING_ALERT_UI: [34_000_002] } satisfies WindowArguments;
