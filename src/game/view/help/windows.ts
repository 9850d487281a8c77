/** The help centre. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { HelpWin } from './HelpWin.ts';

/**
 * Ties the window's name to its class, for lookup and for type checking.
 */
export const windows = { HELP_WIN: HelpWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
