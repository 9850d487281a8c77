/** A gift with places that the player fills: first they are chosen, then it is bought, then taken. */

import { activityCtrl, chargeCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { CustomGift } from '#game/model/activity/offers/CustomGiftState';
import { isFree, unless, warnUnless } from '#game/model/common/Barrier';
import { moneyPrice } from '#game/model/common/realMoney';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { rowKey } from '#game/view/common/rows/rowKey';
import { GiftItemRender } from './GiftItemRender.ts';

/**
 * Draws one custom gift as a row with a single button that claims, pays or opens the choosing
 * window. The getters work out the state from `data` each time, so the label, the barrier and the
 * tap follow the same rules. A claim comes before a purchase, and a purchase needs a choice for
 * each slot.
 */
const SOLD_OUT = '购买次数已用完';

export interface HolidayCustomGiftItem extends Skin<'CustomGiftRowSkin'>, ItemRenderer<CustomGift> {}
export class HolidayCustomGiftItem extends ItemRenderer<CustomGift> {
  static readonly keyOf = rowKey;

  constructor() {
    super();
    this.skinName = 'CustomGiftRowSkin';
    this.fixedList.itemRenderer = SmallItemRenderer;
    this.slotList.itemRenderer = GiftItemRender;
    // Tapping the slots opens the choosing window only while the row is open; `choose` itself
    // still refuses when a claim is waiting.
    UIUtil.onTap(this.slotList, () => isFree(unless(this.isOpen, SOLD_OUT)) && this.choose());
    UIUtil.onTap(this.actionBtn, this.act, this);
  }

  protected override onData(): void {
    const { buyCount, buyLimit, canClaim, childId, chosenItems, fixedItems, slotPools } = this.data;
    this.titleLbl.text = ConfigUtil.getField('CUSTOM_GIFT_FIG', childId, 'name', '');
    this.limitLbl.text = `限购 ${buyCount}/${buyLimit}`;
    this.fixedList.items = fixedItems.slice(0, 1);
    // Makes one entry per slot, matching choices by position. A slot without a choice gets null,
    // which its cell shows as empty.
    this.slotList.items = slotPools.map((_, slot) => chosenItems[slot] ?? null);
    this.actionBtn.label = this.action;
    showBarrier(this.actionBtn, () => warnUnless(this.isOpen, SOLD_OUT));
    UIUtil.setRedDot(this.actionBtn, canClaim, -2, -2);
  }

  /**
   * Tests in the same order as `act`, so the label names what the tap will do; change both
   * together.
   */
  private get action(): string {
    const { isReady, product } = this;
    if (this.data.canClaim) return '领取';
    if (isReady) return product ? moneyPrice(product) : '';
    return '选择';
  }

  private get product() {
    const id = ConfigUtil.getField('CUSTOM_GIFT_FIG', this.data.childId, 'recharge', 0);
    return ConfigUtil.getChargeTable()?.[id];
  }

  private get isForSale(): boolean {
    return this.data.buyCount < this.data.buyLimit;
  }

  /** All is chosen, and it can still be bought. */
  private get isReady(): boolean {
    // With 1 of 2 purchases made and 2 of 3 slots filled it can still be bought but is not ready,
    // so the button offers choosing.
    return this.isForSale && this.data.chosenItems.length >= this.data.slotPools.length;
  }

  /**
   * A gift bought 2 of 2 times stays open while its reward waits to be claimed.
   */
  private get isOpen(): boolean {
    return this.data.canClaim || this.isForSale;
  }

  private act(): void {
    const { actId, canClaim, childId } = this.data;
    if (canClaim) activityCtrl().claimCustomGift(actId, childId);
    else if (this.isReady && this.product) chargeCtrl().pay(this.product);
    else this.choose();
  }

  private choose(): void {
    // What is paid for stays as it was chosen.
    if (!this.data.canClaim) GameGlobal.viewer.open('CUSTOM_SELECT_GIFT_WIN', this.data);
  }
}
