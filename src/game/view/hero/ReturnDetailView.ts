/** Asks before something begins anew: what comes back, and what that costs. */
import { BaseView } from '#core/base/BaseView';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import type { ItemLike } from '#game/view/common/cells/ItemCell';
import { ItemIconRenderer2 } from '#game/view/common/cells/ItemIconRenderer2';

/**
 * Shows a question with the items that come back and the costs, and runs the caller's callback
 * once the player agrees and can pay. `onOpen` keeps the costs and the callback for `confirm`; the
 * other buttons share the handler `onMaskTap`. Nothing is paid or sent here: that is left to the
 * callback.
 */
const TITLE = '重置';

export interface ReturnDetailView extends Skin<'ReturnDetailSkin'> {}
export class ReturnDetailView extends BaseView {
  private costs: readonly ItemCount[] = [];
  private onConfirm: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'ReturnDetailSkin';
    this.itemsGrp.itemList.itemRenderer = ItemIconRenderer2;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    for (const button of [this.noBtn, this.closeBtn]) UIUtil.onTap(button, this.onMaskTap, this);
  }

  /**
   * In this method `items` is the list to show and hides the imported function of that name, which
   * `confirm` calls.
   */
  override onOpen(
    title: string,
    content: string | readonly TextElement[],
    items: readonly ItemLike[] = [],
    costs: readonly ItemCount[] = [],
    onConfirm: (() => void) | null = null,
  ): void {
    this.costs = costs;
    this.onConfirm = onConfirm;
    // An empty title falls back to the default one.
    this.titleLbl.text = title || TITLE;
    this.descLbl.elements = typeof content === 'string' ? [{ text: content }] : content;
    this.itemsGrp.itemList.items = items;
    // With nothing to return the whole group is hidden, not just its list; the costs are treated
    // likewise.
    setShown(this.itemsGrp, items.length > 0);
    this.costList.items = costs;
    setShown(this.costList, costs.length > 0);
  }

  /** Stays open for those who have too little. */
  private confirm(): void {
    const { socket } = GameGlobal;
    // Costs are checked first, then the connection. If either fails, the window stays open and the
    // callback is kept for another try.
    if (!items().hasAllCosts(this.costs, true) || !socket.canSend()) return;
    const { onConfirm } = this;
    this.closeThen(onConfirm);
  }
}
