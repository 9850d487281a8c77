/** The windows of the login road. */
import type { ViewsOf, WindowClasses } from '../../../core/GameViewer.ts';

export const windows = {} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
