/** A talisman that enchants equipment, with what several pieces with its enchantment give. */
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import { enchantLines } from './pieceTexts.ts';

const CHOOSE = '选择';

export class EquipFuMoItemRenderer extends PickCell<number> {
  protected lookOf(itemId: number): PickLook {
    const [enchantId = 0] = ConfigUtil.getItem(itemId)?.useValues ?? [];
    return {
      itemId,
      count: items().getItemCount(itemId),
      facts: [],
      note: enchantLines(enchantId, 0),
      action: CHOOSE,
    };
  }
}
