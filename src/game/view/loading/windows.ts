/** The windows that wait with the player. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { LoadingUI } from './LoadingUI.ts';

export const windows = { LOADING_UI: LoadingUI } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
