/** A fate star that the player may pick. */
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import { charmAttrs, factsOf } from './charmTexts.ts';
import type { SocketChoice } from './SocketItem.ts';

/**
 * Describes a socket choice for its cell: the item, its level ahead of the facts drawn from its
 * attributes, and the label for wearing it.
 */
export class ChangeFateStarItemRenderer extends PickCell<SocketChoice> {
  protected lookOf({ data }: SocketChoice): PickLook {
    return {
      itemId: data.itemId,
      facts: [['等级', data.equipInfo.level], ...factsOf(charmAttrs(data))],
      action: '佩戴',
    };
  }
}
