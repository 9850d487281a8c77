/** The celebration. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { CelebrationMainView } from './CelebrationMainView.ts';

/**
 * Ties the celebration's window to its name; the declaration below takes its types from this same
 * object.
 */
export const windows = { CELEBRATION_MAIN_VIEW: CelebrationMainView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
