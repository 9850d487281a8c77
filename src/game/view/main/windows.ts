/** The bars of the main screen. */
import type { ViewsOf, WindowClasses } from '../../../core/GameViewer.ts';
import { MainBottomUI } from './MainBottomUI.ts';
import { MainUI } from './MainUI.ts';

export const windows = { MAIN_UI: MainUI, MAIN_BOTTOM_UI: MainBottomUI } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
