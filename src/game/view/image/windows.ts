/** The gallery. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ImageWin } from './ImageWin.ts';

export const windows = { IMAGE_WIN: ImageWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
