/** What is sold for money. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ChargeWin } from './ChargeWin.ts';
import { FirstChargeWin } from './FirstChargeWin.ts';
import { MonthCardWin } from './MonthCardWin.ts';

/**
 * Ties the names of the recharge windows to their classes; the declaration below adds the view
 * types derived from this map to `Views`.
 */
export const windows = {
  CHARGE_WIN: ChargeWin,
  FIRST_CHARGE_WIN: FirstChargeWin,
  MONTH_CARD_WIN: MonthCardWin,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
