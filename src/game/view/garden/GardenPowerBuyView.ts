/** Sells the garden's power, as often as the player likes and may. */
import { BaseView } from '#core/base/BaseView';
import { items } from '#core/features';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { CostItem3Renderer } from '../common/cells/CostItem3Renderer.ts';
import { BuyNumUI } from '../common/parts/BuyNumUI.ts';

/**
 * Lets the player pick a number of purchases, each with its own price, and shows the summed cost
 * and the power gained. The caller supplies prices, gain and a callback through onOpen(), so the
 * view itself sends nothing. The picker's change handler is refresh(), which redraws both figures
 * from the count. buy() checks the total once more and passes the count to the callback by way of
 * closeThen().
 */
const VALUE = { textColor: 0x24ab17, bold: true };

/**
 * Adds the amounts without looking at the items, so the costs must all be of one item.
 */
const sumOf = (costs: readonly ItemCount[]): number => costs.reduce((sum, [, count]) => sum + count, 0);

export interface GardenPowerBuyView extends Skin<'GardenPowerBuySkin'> {}
export class GardenPowerBuyView extends BaseView {
  private readonly picker: BuyNumUI;
  /** Of each purchase, in their order. */
  private costs: readonly ItemCount[] = [];
  private gain = 0;
  private onBuy: ((count: number) => void) | null = null;

  constructor() {
    super();
    this.skinName = 'GardenPowerBuySkin';
    this.costList.itemRenderer = CostItem3Renderer;
    this.picker = new BuyNumUI(this.buyNum);
    this.picker.setChangeHandler(this.refresh, this);
    UIUtil.onTap(this.buyBtn, this.buy, this);
  }

  /** One purchase brings `gain`. */
  override onOpen(
    title: string | readonly TextElement[],
    costs: readonly ItemCount[],
    gain: number,
    onBuy: (count: number) => void,
  ): void {
    // These are stored before the picker is touched, because its change handler reads them.
    this.costs = costs;
    this.gain = gain;
    this.onBuy = onBuy;
    this.descLbl.elements = typeof title === 'string' ? TextUtil.parseRichText(title) : title;
    const item = costs[0]?.[0] ?? 0;
    // Finds the first purchase that can't be paid along with those before it. With prices 10, 20,
    // 30 and 35 owned, the sums are 10, 30, 60, so index 2 fails, which is also the number
    // affordable. A result of -1 means that all can be paid.
    const tooDear = costs.findIndex((_, i) => !items().hasEnough(item, sumOf(costs.slice(0, i + 1)), false));
    this.picker.setLimits(tooDear < 0 ? costs.length : tooDear, item, true);
    this.picker.count = 1;
  }

  private get total(): ItemCount[] {
    // A count of 2 with prices 10, 20, 30 gives a single row of 30.
    const chosen = this.costs.slice(0, this.picker.count);
    return [[chosen[0]?.[0] ?? 0, sumOf(chosen)]];
  }

  private refresh(): void {
    this.costList.items = this.total;
    this.gainLbl.elements = [
      { text: '可恢复体力 ' },
      { text: String(this.picker.count * this.gain), style: VALUE },
      { text: ' 点' },
    ];
  }

  private buy(): void {
    if (!items().hasAllCosts(this.total, true)) return;
    // The count is read before closing, so the callback gets the one that was tapped.
    const { count } = this.picker;
    this.closeThen(() => this.onBuy?.(count));
  }
}
