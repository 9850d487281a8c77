/** Lets the player pick a piece of equipment for a slot, and hands the choice back. */
import { type PickHandler, PickView } from '#game/view/common/bases/PickView';
import type { EquipChoice } from './EquipInfoPop.ts';
import { EquipListItemRenderer } from './EquipListItemRenderer.ts';

export interface EquipSelectScroller extends Skin<'EquipSelectSkin'> {}
export class EquipSelectScroller extends PickView<EquipChoice> {
  constructor() {
    super('EquipSelectSkin', EquipListItemRenderer);
  }

  override onOpen(
    entries: readonly EquipChoice[] = [],
    slot = 0,
    handler: PickHandler<EquipChoice, [slot: number]> | null = null,
    receiver?: unknown,
  ): void {
    this.offer(entries, handler, receiver, slot);
  }
}
