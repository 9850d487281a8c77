/** What the garden of the pet sells. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { MaidBuyTimesView } from './MaidBuyTimesView.ts';

export const windows = { MAID_BUYTIMES_VIEW: MaidBuyTimesView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
