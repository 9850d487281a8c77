/** The battle screen and what belongs to battles. */
import type { ViewsOf, WindowClasses } from '../../../core/GameViewer.ts';
import { BattleUI } from './BattleUI.ts';
import { CampaignResultUI } from './CampaignResultUI.ts';

export const windows = { BATTLE_UI: BattleUI, CAMP_RESULT_UI: CampaignResultUI } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
