/** Shows what the player will get for something, and what it costs, before it happens. */
import { BaseView } from '#core/base/BaseView';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';

/**
 * Opening drops entries without a positive count from both lists, and the costs that remain are
 * kept for the check on confirming as well as shown. A confirming tap passes the callback to
 * `closeThen` only if those costs are covered and the socket can send; otherwise it does nothing
 * more. Nothing is deducted here, so spending is left to the callback.
 */
const TITLE = '提示';

export interface CommonRewardAlert extends Skin<'CommonRewardAlertSkin'> {}
export class CommonRewardAlert extends BaseView {
  private costs: readonly ItemCount[] = [];
  private callback: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'CommonRewardAlertSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    UIUtil.onTap(this.noBtn, this.close, this);
  }

  /** The text may be markup. */
  override onOpen(
    text: string | readonly TextElement[],
    rewards: readonly ItemCount[],
    costs: readonly ItemCount[],
    callback: (() => void) | null,
    title = '',
  ): void {
    this.callback = callback;
    this.costs = costs.filter(isSome);
    this.titleLbl.text = title || TITLE;
    this.descLbl.elements = typeof text === 'string' ? TextUtil.parseRichText(text) : text;
    this.rewardList.items = rewards.filter(isSome);
    this.costList.items = this.costs;
    // With no costs left, as for [[5, 0]], the cost list is hidden.
    setShown(this.costList, this.costs.length > 0);
  }

  private confirm(): void {
    const { socket } = GameGlobal;
    // Asked at the tap and not on opening, since belongings and connection may change meanwhile.
    if (!items().hasAllCosts(this.costs, true) || !socket.canSend()) return;
    const { callback } = this;
    this.closeThen(callback);
  }
}

/**
 * A missing pair or count is taken as 0, so null and [5, 0] go while [5, 2] stays.
 */
const isSome = (pair: ItemCount | null | undefined): boolean => (pair?.[1] ?? 0) > 0;
