/** Looking for treasures. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { LookingAlertUI } from './LookingAlertUI.ts';
import { LookingView } from './LookingView.ts';

/**
 * Maps the names under which these windows are opened to their classes, and makes the names known
 * to the viewer's types.
 */
export const windows = {
  LOOKING_ALERT_UI: LookingAlertUI,
  LOOKING_VIEW: LookingView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
