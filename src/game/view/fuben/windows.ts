/** The dungeons and the map that leads to them. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { CarbonDailyView } from './CarbonDailyView.ts';
import { CarbonWin } from './CarbonWin.ts';
import { TowerPanel } from './TowerPanel.ts';
import { TowerRankUI } from './TowerRankUI.ts';

export const windows = {
  CARBON_DAILY: CarbonDailyView,
  CARBON_WIN: CarbonWin,
  CARBON_TOWER_RANK_UI: TowerRankUI,
  TOWER_VIEW: TowerPanel,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
