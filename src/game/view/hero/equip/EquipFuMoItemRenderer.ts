/** A talisman that enchants equipment, with what several pieces with its enchantment give. */
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import { enchantLines } from './pieceTexts.ts';

const CHOOSE = '选择';

export class EquipFuMoItemRenderer extends PickCell<number> {
  protected lookOf(itemId: number): PickLook {
    const { description = '', useValues: [enchantId = 0] = [] } = ConfigUtil.getItem(itemId) ?? {};
    return {
      itemId,
      count: items().getItemCount(itemId),
      facts: [],
      // Side by side, since the cell has room for three lines.
      note: [
        { text: `${description}\n` },
        ...enchantLines(enchantId, 0).map(({ text }) => ({ text: `${text.trim().replace('　', ' ')}　` })),
      ],
      action: CHOOSE,
    };
  }
}
