/** What a hero wears of fate stars, talismans and souls: one of them. */
import { BaseClass } from '#core/base/BaseClass';
import type { BagKind } from '#data/const/PackageConst';
import type { RecordOf } from '#data/messages/Messages';
import type { wornCharm } from '#data/messages/Records';
import { BagPropItemData } from '../../package/BagPropItemData.ts';
import { isNoLoss } from './worthWearing.ts';

export abstract class WornCharm extends BaseClass {
  /** 100 × the hero's place in the line-up + slot. */
  lineupPosition = 0;
  readonly item = new BagPropItemData();
  protected abstract readonly bagKind: BagKind;

  override parseRecord({ lineupPosition, item }: RecordOf<typeof wornCharm>): void {
    this.lineupPosition = lineupPosition;
    this.item.initFromServer(item, this.bagKind);
  }

  /** Whether something in the bag should take its place. */
  isWorseThan(found: BagPropItemData): boolean {
    return found.quality > this.item.quality && isNoLoss(this.item, found);
  }
}
