/*
 * Gives CREATE_DIALOG_UI its one argument, a callback that does nothing.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { CREATE_DIALOG_UI: [() => {}] } satisfies WindowArguments;
