/** A divine weapon or a mount that the player may pick, with how far it has come. */
import { GameGlobal } from '#core/GameGlobal';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import type { GearKind } from '#rules/growth/itemGrowth';

export abstract class GearPickCell extends PickCell<BagPropItemData> {
  protected abstract readonly kind: GearKind;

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

  protected override showDetails(propInfo: BagPropItemData): void {
    GameGlobal.viewer.open('EQUIPEX_INFO', { propInfo }, null, this.kind);
  }
}
