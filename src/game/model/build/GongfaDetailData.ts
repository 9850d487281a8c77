/** A technique: what it gives by its level, and by each copy of its book that was studied. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { technique } from '#data/messages/main/house';
import type { AttrPair } from '#data/tables/Tables';
import { techniqueGains, techniqueRow } from '#rules/gains/techniques';

export class GongfaDetailData extends BaseClass {
  itemId = 0;
  level = 0;
  /** Of its group, 1 to 6. */
  type = 0;
  /** Copies that were studied. */
  count = 0;

  override parseRecord({ itemId, level, count }: RecordOf<typeof technique>, type: number): void {
    this.itemId = itemId;
    this.level = level;
    this.count = count;
    this.type = type;
  }

  get row() {
    return techniqueRow(ConfigUtil.getRow, this.itemId, this.level);
  }

  get attrs(): AttrPair[] {
    return techniqueGains(ConfigUtil.getRow, this);
  }

  /** What it will give with one level more; nothing at its highest. */
  get nextAttrs(): AttrPair[] | undefined {
    const { count, itemId } = this;
    const level = this.level + 1;
    if (!techniqueRow(ConfigUtil.getRow, itemId, level)) return undefined;
    return techniqueGains(ConfigUtil.getRow, { itemId, level, count });
  }
}
