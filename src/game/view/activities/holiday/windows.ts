/** The festivals. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { HolidayMainView } from './HolidayMainView.ts';
import { HolidayTipsView } from './HolidayTipsView.ts';

export const windows = {
  HOLIDAY_MAIN_VIEW: HolidayMainView,
  HOLIDAY_TIPS_VIEW: HolidayTipsView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
