/** Lets the player pick a fate star or a talisman for a slot, and hands the choice back. */
import type { CellClass } from '#engine';
import { type PickHandler, PickView } from '#game/view/common/bases/PickView';
import type { SocketChoice } from './SocketItem.ts';

export abstract class CharmSelect extends PickView<SocketChoice> {
  constructor(skin: 'FateStarSelectSkin' | 'MagicSelectSkin' | 'SoulSelectSkin', cell: CellClass) {
    super(skin, cell);
  }

  override onOpen(
    choices: readonly SocketChoice[] = [],
    slot = 0,
    handler: PickHandler<SocketChoice, [slot: number]> | null = null,
    receiver?: unknown,
  ): void {
    this.offer(choices, handler, receiver, slot);
  }
}
