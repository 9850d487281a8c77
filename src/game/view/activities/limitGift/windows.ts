/** The limited offers. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ExchangeChooseView } from './ExchangeChooseView.ts';
import { LimitGfitWin } from './LimitGfitWin.ts';

/**
 * Ties each window name to its class and adds the names to the viewer's `Views` type, so that both
 * stay in step.
 */
export const windows = {
  EXCHANGE_CHOOSE_POP_VIEW: ExchangeChooseView,
  LIMIT_GIFT: LimitGfitWin,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
