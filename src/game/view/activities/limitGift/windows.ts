/** The limited offers. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { LimitGfitWin } from './LimitGfitWin.ts';

export const windows = { LIMIT_GIFT: LimitGfitWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
