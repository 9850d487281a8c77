/** What is sold for money. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ChargeWin } from './ChargeWin.ts';

export const windows = { CHARGE_WIN: ChargeWin } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
