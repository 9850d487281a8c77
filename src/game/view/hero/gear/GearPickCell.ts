/** A divine weapon or a mount that the player may pick, with how far it has come. */
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';

export class GearPickCell extends PickCell<BagPropItemData> {
  protected lookOf({ equipInfo: { level, refine, star, train }, itemId }: BagPropItemData): PickLook {
    return {
      itemId,
      facts: [
        ['强化', level],
        ['精炼', refine],
        ['升星', star],
        ['培养', train],
      ],
      action: '选择',
    };
  }
}
