/** A prize on a wheel; the light can stand on it, and does so until it runs again. */
import { UIUtil } from '#core/utils/UIUtil';
import { countText } from '../cells/amounts.ts';
import { ItemCell, type ItemPair, pairOf } from '../cells/ItemCell.ts';

export interface PrizeCell<Data> extends Skin<'PrizeCellSkin'>, ItemCell<Data> {}
/** Features whose records are no pairs override `prizeOf`. */
export class PrizeCell<Data = ItemPair> extends ItemCell<Data> {
  constructor(skin = 'PrizeCellSkin') {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.frameImg, this.showInfo, this);
    this.hideHighlight();
  }

  /** What a cell without a prize gives is an empty place. */
  protected prizeOf(record: Data): ItemPair {
    return Array.isArray(record) ? (record as unknown as ItemPair) : [0];
  }

  protected override onData(): void {
    const [id, count] = pairOf(this.prizeOf(this.data));
    this.drawItem(id, { amount: countText(count) });
  }

  showHighlight(): void {
    this.lightImg.visible = true;
  }

  hideHighlight(): void {
    this.lightImg.visible = false;
  }
}
