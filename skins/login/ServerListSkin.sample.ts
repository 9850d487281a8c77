/*
 * Gives SERVER_LIST_WIN its single argument, the number 8.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = { SERVER_LIST_WIN: [8] } satisfies WindowArguments;
