/** The pet and the places of its garden. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { PetAltarView } from './PetAltarView.ts';
import { PetFountainView } from './PetFountainView.ts';
import { PetGuardianView } from './PetGuardianView.ts';
import { PetInfoView } from './PetInfoView.ts';
import { PetMainView } from './PetMainView.ts';
import { PetTreeView } from './PetTreeView.ts';

/**
 * Ties each window name of the pet to its class; `satisfies` checks the classes yet keeps the
 * exact names for the types below.
 */
export const windows = {
  PET_MAIN_VIEW: PetMainView,
  PET_INFO_VIEW: PetInfoView,
  PET_ALTAR_VIEW: PetAltarView,
  PET_FOUNTAIN_VIEW: PetFountainView,
  PET_GUARDIAN_VIEW: PetGuardianView,
  PET_TREE_VIEW: PetTreeView,
} satisfies WindowClasses;

/**
 * Merges these names into the viewer's own list of views, for the type checker only. A window
 * added to the table above is known here without another edit.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
