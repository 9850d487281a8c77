/** The bag, and what tells about the things in it. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ChangeCamp } from './ChangeCamp.ts';
import { ChangeNamePop } from './ChangeNamePop.ts';
import { EquipRefineChainWin } from './EquipRefineChainWin.ts';
import { ItemFromPop } from './ItemFromPop.ts';
import { ItemGetInfoPop } from './ItemGetInfoPop.ts';
import { ItemInfoPop } from './ItemInfoPop.ts';
import { PackageView } from './PackageView.ts';
import { PropSelectPop } from './PropSelectPop.ts';
import { RelicsInfoView } from './RelicsInfoView.ts';
import { TotemPopView } from './TotemPopView.ts';

/**
 * Maps the ids by which windows are opened to their classes. `satisfies` checks the entries yet
 * keeps the exact keys and classes, which the declaration below needs to derive its types.
 */
export const windows = {
  CHANGECAMP_WIN: ChangeCamp,
  CHANGENAMEPOP_WIN: ChangeNamePop,
  EQUIP_REFINE_CHAIN_WIN: EquipRefineChainWin,
  ITEM_FROM: ItemFromPop,
  ITEM_GETINFO_POP: ItemGetInfoPop,
  ITEM_INFO_POPUI: ItemInfoPop,
  PACKAGE_WIEW: PackageView,
  PROP_SELECT_POP: PropSelectPop,
  RELICS_INFO_VIEW: RelicsInfoView,
  TOTEM_POP_VIEW: TotemPopView,
} satisfies WindowClasses;

/**
 * Merges these ids into the viewer's `Views`, so a new window needs just its entry above. This
 * affects types alone and does nothing at run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
