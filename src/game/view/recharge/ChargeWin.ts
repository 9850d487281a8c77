/** Sells jade for money. */
import { BaseView } from '#core/base/BaseView';
import { chargeCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import type { DisplayNode } from '#engine';
import { ChargeItemRenderer } from './ChargeItemRenderer.ts';
import { showGuestLevel } from './GuestLevel.ts';

const JADE = 1;
const PRAISE = { textColor: 0xb5393f, bold: true };
/** Rows of the list that are in sight at once. */
const ROWS_IN_SIGHT = 4;

const products = () => ConfigUtil.getChargeByType(JADE);

export interface ChargeWin extends Skin<'ChargeSkin'> {}
export class ChargeWin extends BaseView {
  private pointedAt: DisplayNode | null = null;

  constructor() {
    super();
    this.skinName = 'ChargeSkin';
    showGuestLevel(this.guestGrp);
    this.productScroller.productList.itemRenderer = ChargeItemRenderer;
    this.productScroller.productList.on('itemTap', ({ data }) =>
      this.buy(data.item as RowOf<'RECHARGE_FIG'>),
    );
  }

  override onEnter(): void {
    keepFresh(this, this.showProducts);
  }

  override onOpen(): void {
    this.hintLbl.elements = [
      { text: getText('CHARGE_DESC1') },
      { text: getText('CHARGE_DESC2'), style: PRAISE },
      { text: getText('CHARGE_DESC3') },
    ];
    this.showProducts();
  }

  /** For offers that ask for one of the amounts. */
  pointAtProduct(product: number): void {
    const place = products().findIndex(({ id }) => id === product);
    this.pointedAt = this.productScroller.productList.cellAt(place) ?? null;
    UIUtil.guideB(this, this.pointedAt, true);
    if (place >= ROWS_IN_SIGHT) this.productScroller.scrollY = this.productScroller.productList.height;
  }

  private showProducts(): void {
    this.productScroller.productList.items = products();
  }

  private buy(product: RowOf<'RECHARGE_FIG'>): void {
    GameGlobal.sound.playEffect();
    UIUtil.guideB(this, this.pointedAt, false);
    chargeCtrl().pay(product);
  }
}
