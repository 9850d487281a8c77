/** The home base and its buildings. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BuildView } from './BuildView.ts';

export const windows = { BUILD_VIEW: BuildView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
