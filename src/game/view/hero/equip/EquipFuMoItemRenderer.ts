/** A talisman that enchants equipment, with what several pieces with its enchantment give. */
import { heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { RowOf } from '#data/tables/Tables';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';

const CHOOSE = '选择';

/** The first step names the attributes for all of them: the cell has room for three lines. */
const stepText = ({ attrs, pieces }: RowOf<'EQUIP_FUMO_SUIT'>, i: number): string => {
  const gains = attrs.map(([attr, value]) =>
    i === 0 ? Util.attrLine(attr, value, true) : `+${Util.attrValue2(attr, value)}`,
  );
  return `${pieces}件 ${gains.join(' ')}`;
};

export class EquipFuMoItemRenderer extends PickCell<number> {
  protected lookOf(itemId: number): PickLook {
    const { description = '', useValues: [enchantId = 0] = [] } = ConfigUtil.getItem(itemId) ?? {};
    const [first, second, ...rest] = heroes().enchantInfo(enchantId).map(stepText);
    return {
      itemId,
      count: items().getItemCount(itemId),
      facts: [],
      note: [{ text: [description, `${first}　${second}`, ...rest].join('\n') }],
      action: CHOOSE,
    };
  }
}
