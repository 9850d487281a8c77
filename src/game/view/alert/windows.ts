/** The alert window; the window manager registers it by itself. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { AlertUI } from './AlertUI.ts';

export const windows = { ALERT_UI: AlertUI } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
