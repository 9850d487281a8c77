/** Lets the player choose the talisman that enchants a piece of equipment. */
import { items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { PickView } from '#game/view/common/bases/PickView';
import { EquipFuMoItemRenderer } from './EquipFuMoItemRenderer.ts';

/**
 * Offers the talismans of which the player owns at least one, together with the callback that
 * onOpen() was given. The callback is kept in a field because refresh() also runs later, through
 * keepFresh, and must offer the list with it again.
 */
export interface EquipFuMoItemSelectView extends Skin<'EquipFuMoItemSelectSkin'> {}
export class EquipFuMoItemSelectView extends PickView<number> {
  private choose: ((item: number) => void) | null = null;

  constructor() {
    super('EquipFuMoItemSelectSkin', EquipFuMoItemRenderer);
    keepFresh(this, this.refresh);
  }

  override onOpen(choose: (item: number) => void): void {
    this.choose = choose;
    this.refresh();
  }

  private refresh(): void {
    // Counted anew on each run, so a talisman that is used up drops out.
    const owned = items()
      .listUseKind30Ids()
      .filter(id => items().getItemCount(id) > 0);
    this.offer(owned, this.choose, null);
  }
}
