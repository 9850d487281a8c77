/*
 * Sample arguments that open the story dialog with 1003.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { DIALOG: [1003] } satisfies WindowArguments;
