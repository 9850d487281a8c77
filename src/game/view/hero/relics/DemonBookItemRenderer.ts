/** A book that the player may choose for a relic. */
import { TextUtil } from '#core/utils/TextUtil';
import type { DemonBookEntry } from '#game/model/hero/companions/relics';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';

export class DemonBookItemRenderer extends PickCell<DemonBookEntry> {
  protected lookOf({ count, des, id }: DemonBookEntry): PickLook {
    return {
      itemId: id,
      facts: [['拥有', count]],
      note: TextUtil.parseRichText(des),
      action: '选择',
    };
  }
}
