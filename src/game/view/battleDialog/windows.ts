/** Stories that tell themselves. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BattleDialogUI } from './BattleDialogUI.ts';

export const windows = {
  BATTLE_DIALOG_UI: BattleDialogUI,
} satisfies WindowClasses;

/**
 * Derived from the table above, so a window added there is typed here without further edits.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
