/** Profiles of players, and what the own player looks like. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { HeadChangeWin } from './HeadChangeWin.ts';
import { PersonalBuZhenView } from './PersonalBuZhenView.ts';
import { PersonalHeroInfoView } from './PersonalHeroInfoView.ts';
import { PersonalNewView } from './PersonalNewView.ts';

/**
 * Maps window names to their classes. The declaration below merges these names into `Views` by the
 * type of this map, so a window added here is known to the viewer's types too.
 */
export const windows = {
  PERSONAL_NEW_VIEW: PersonalNewView,
  PERSONAL_HEROINFO_VIEW: PersonalHeroInfoView,
  PERSONAL_BUZHEN_VIEW: PersonalBuZhenView,
  HEAD_CHANGE_WIN: HeadChangeWin,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
