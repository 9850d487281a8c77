/** Lets the player choose the talisman that enchants a piece of equipment. */
import { items } from '#core/features';
import { PickView } from '#game/view/common/bases/PickView';
import { EquipFuMoItemRenderer } from './EquipFuMoItemRenderer.ts';

export interface EquipFuMoItemSelectView extends Skin<'EquipFuMoItemSelectSkin'> {}
export class EquipFuMoItemSelectView extends PickView<number> {
  constructor() {
    super('EquipFuMoItemSelectSkin', EquipFuMoItemRenderer);
  }

  override onOpen(choose: (item: number) => void): void {
    const owned = items()
      .listUseKind30Ids()
      .filter(id => items().getItemCount(id) > 0);
    this.offer(owned, choose, null);
  }
}
