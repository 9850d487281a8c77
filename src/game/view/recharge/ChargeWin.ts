/** Sells jade for money. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import type { DisplayNode } from '#engine';
import { sellJade } from './sellJade.ts';

/**
 * Lists the amounts of jade, which sellJade sets up, and can point at one of them for an offer
 * elsewhere. pointAtProduct puts the guide on a cell, and a tap on any item takes it away again.
 */
const PRAISE = { textColor: 0xb5393f, bold: true };
/** Rows of the list that are in sight at once. */
const ROWS_IN_SIGHT = 4;

export interface ChargeWin extends Skin<'ChargeSkin'> {}
export class ChargeWin extends BaseView {
  /**
   * The cell that the guide was put on, kept so that the tap handler can name the same one; null
   * while there is none.
   */
  private pointedAt: DisplayNode | null = null;

  constructor() {
    super();
    this.skinName = 'ChargeSkin';
    sellJade(this);
    this.productScroller.productList.on('itemTap', () => UIUtil.guideB(this, this.pointedAt, false));
  }

  override onOpen(): void {
    this.hintLbl.elements = [
      { text: getText('CHARGE_DESC1') },
      { text: getText('CHARGE_DESC2'), style: PRAISE },
      { text: getText('CHARGE_DESC3') },
    ];
  }

  /** For offers that ask for one of the amounts. */
  pointAtProduct(product: number): void {
    const { productList } = this.productScroller;
    const products = productList.items as readonly RowOf<'RECHARGE_FIG'>[];
    const place = products.findIndex(({ id }) => id === product);
    // The list must already have its items here. A product that isn't found has place -1, and
    // where there is no cell the guide gets null.
    this.pointedAt = productList.cellAt(place) ?? null;
    UIUtil.guideB(this, this.pointedAt, true);
    // Places 0 to 3 leave the scroller where it is; from place 4 on it is sent down by the height
    // of the whole list.
    if (place >= ROWS_IN_SIGHT) this.productScroller.scrollY = productList.height;
  }
}
