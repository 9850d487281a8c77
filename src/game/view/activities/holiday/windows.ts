/** The festivals. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { CombinedBossRankListView } from './boss/CombinedBossRankListView.ts';
import { CustomSelectGiftWin } from './gifts/CustomSelectGiftWin.ts';
import { HolidayMainView } from './HolidayMainView.ts';
import { HolidayTipsView } from './HolidayTipsView.ts';

export const windows = {
  HOLIDAY_MAIN_VIEW: HolidayMainView,
  HOLIDAY_TIPS_VIEW: HolidayTipsView,
  COMBINED_BOSS_RANK_UI: CombinedBossRankListView,
  CUSTOM_SELECT_GIFT_WIN: CustomSelectGiftWin,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
