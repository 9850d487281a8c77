/** The sale at the turn of the year. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { NewYearBuyMainView } from './NewYearBuyMainView.ts';

export const windows = { NEWYEAR_BUY_MAIN_VIEW: NewYearBuyMainView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
