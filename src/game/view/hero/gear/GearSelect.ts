/** Lets the player pick a divine weapon or a mount out of the bag, and hands the choice back. */
import type { CellClass } from '#engine';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { type PickHandler, PickView } from '#game/view/common/bases/PickView';

export abstract class GearSelect extends PickView<BagPropItemData> {
  constructor(skin: 'ArtifactSelectSkin' | 'MountSelectSkin', cell: CellClass) {
    super(skin, cell);
  }

  /** The first and the third argument say nothing here; all windows that open it bring them. */
  override onOpen(
    _hero: unknown,
    pieces: readonly BagPropItemData[] = [],
    _act?: unknown,
    handler: PickHandler<BagPropItemData> | null = null,
    receiver?: unknown,
  ): void {
    this.offer(pieces, handler, receiver);
  }
}
