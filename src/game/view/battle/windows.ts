/** The battle screen and what belongs to battles. */
import type { ViewsOf, WindowClasses } from '../../../core/GameViewer.ts';
import { BattleUI } from './BattleUI.ts';

export const windows = { BATTLE_UI: BattleUI } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
