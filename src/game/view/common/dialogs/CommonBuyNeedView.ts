/** Offers the material that a level-up lacks; the level-up goes on once it has come. */

import { BaseView } from '#core/base/BaseView';
import { heroes, shopCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';

/**
 * Shows what the lacking material costs, buys it and lets the caller go on after the server has
 * answered. `onOpen` keeps the purchase in fields that `buy` and the barrier on the button read
 * later. `buy` sends the request through `ask`, and the fitting answer leads to `onBought`, which
 * closes the window and runs the callback. The tick box works apart from this and writes straight
 * to the heroes' model.
 */
const { SC_BAG_SHOW_GETTED_ITEMS } = ServerConst.MESSAGE_ID;
const { SOURCE_JIN_SHENG_LING } = CommonConst.ITEM_SOURCE;

/** Tells the server what the material is for. */
const FOR_LEVEL_UP = 1;

export interface CommonBuyNeedView extends Skin<'CommonBuyNeedSkin'> {}
export class CommonBuyNeedView extends BaseView {
  private goods = 0;
  private count = 0;
  private price = 0;
  private total = 0;
  private callback: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'CommonBuyNeedSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.yesBtn, this.buy, this);
    // Read anew through the function, since item and amount are 0 until `onOpen` has run. `price`
    // is the item's id here and `total` the amount.
    keepBarrier(this.yesBtn, () => barrierToSpend([this.price, this.total]));
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onChange(this.autoBox, this.onAutoChange, this);
  }

  /** `goods` is a row of the goods table; `price` is an item, `total` how many of it all `count` goods cost. */
  override onOpen(
    goods: number,
    count: number,
    price: number,
    total: number,
    text: string,
    callback: (() => void) | null,
    offersAuto = false,
  ): void {
    this.goods = goods;
    this.count = count;
    this.price = price;
    this.total = total;
    this.callback = callback;
    this.descLbl.text = text;
    // One entry for the whole purchase: `total` already covers all `count` goods and must not be
    // multiplied again.
    this.costList.items = [[price, total]];
    setShown(this.autoBox, offersAuto);
    // Set even when the box is hidden, so it agrees with the model whenever it is shown.
    this.autoBox.selected = heroes().autoBuyLevelMaterial;
  }

  private buy(): void {
    ask(this, {
      send: () => shopCtrl().buy(this.goods, this.count, FOR_LEVEL_UP),
      answer: SC_BAG_SHOW_GETTED_ITEMS,
      // The message carries a reason, and only the one for this purchase counts as the answer.
      // Without this check, items gained in another way could set off the level-up too early.
      fits: ({ reason }) => reason === SOURCE_JIN_SHENG_LING,
      button: this.yesBtn,
      done: () => this.onBought(),
    });
  }

  private onBought(): void {
    // Runs only after the answer; the button for no closes the window without calling it.
    const { callback } = this;
    this.closeThen(callback);
  }

  private onAutoChange(): void {
    // Stored at once, so the choice holds even if the player then buys nothing.
    heroes().autoBuyLevelMaterial = this.autoBox.selected;
  }
}
