/** The fund that pays for stages of the campaign. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { LevelFundsView } from './LevelFundsView.ts';

export const windows = {
  LEVEL_FUNDS_VIEW: LevelFundsView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
