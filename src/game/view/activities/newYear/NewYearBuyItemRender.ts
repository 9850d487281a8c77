/** Something from the sale at the turn of the year. There is only so much of it for all, and for each player. */

import { activities, activityCtrl, chargeCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer, type TextElement } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { barrierToUse } from '#game/model/common/barrierToUse';
import { rowKey } from '#game/view/common/rows/rowKey';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { ItemIcon6Renderer } from './ItemIcon6Renderer.ts';
import type { NewYearSale } from './NewYearBuyMainView.ts';

/**
 * Draws one gift of the sale and takes the tap that buys it. What is left comes from the server's
 * counts in `data`, while price, limit and reward come from the table row with the same id. A gift
 * with a `cost` is paid in items after a question, one without it through a charge product. The
 * question checks the sale of the main window again before it orders, since the gift may have gone
 * by then.
 */
type Gift = NewYearSale['slotGifts'][number];

const LONGEST_NAME = 6;
const [LEFT, NONE] = [ON_PAPER.enough, ON_PAPER.short];
const SOLD_OUT = '今日已售罄';
const FOR_SLOT = 1;
const GONE = '这件好物已经下架';
const LIMIT_REACHED = '限购次数已用完';

export interface NewYearBuyItemRender extends Skin<'NewYearGiftSkin'> {}
export class NewYearBuyItemRender extends ItemRenderer<Gift> {
  static readonly keyOf = rowKey;

  constructor() {
    super();
    this.skinName = 'NewYearGiftSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.worthList.itemRenderer = ItemIcon6Renderer;
    this.priceList.itemRenderer = ItemIcon6Renderer;
    UIUtil.onTap(this.buyBtn, this.onBuy, this);
  }

  /**
   * Undefined when the table has no such id; `onData` then draws nothing.
   */
  private get row(): RowOf<'XCQJ_REWARD_FIG'> | undefined {
    return ConfigUtil.getRow('XCQJ_REWARD_FIG', this.data.id);
  }

  protected override onData(): void {
    const { row } = this;
    if (!row) return;
    const { bought, sold, total } = this.data;
    const { badge, cost, limit, prices, reward } = row;
    // With 97 of 100 sold and 2 of 2 bought, 3 are in stock but 0 remain for the player, so the
    // gift counts as sold out.
    const [inStock, forPlayer] = [total - sold, limit - bought];
    const isForSale = inStock > 0 && forPlayer > 0;
    const [worth, price] = prices;
    // No cost means payment in money: item 0 makes `ItemIcon6Renderer` show its money label in
    // place of an icon.
    const currency = cost?.[0] ?? 0;
    this.nameLbl.text = TextUtil.beginning(ConfigUtil.getItem(reward[0])?.name ?? '', LONGEST_NAME);
    this.rewardList.items = [reward];
    // Style 1 draws the worth in the plain colour, style 2 below draws the price in the bright
    // one.
    this.worthList.items = [[currency, worth, 1]];
    this.priceList.items = [[currency, price, 2]];
    this.stockLbl.elements = [
      { text: '全服剩 ' },
      remaining(inStock),
      { text: `/${total}\n` },
      { text: '还可购 ' },
      remaining(forPlayer),
      { text: `/${limit}` },
    ];
    setShown(this.buyBtn, isForSale);
    setShown(this.soldGrp, !isForSale);
    this.badgeGrp.visible = badge === 1;
    showBarrier(this.buyBtn, () => this.barrier);
  }

  /**
   * The first refusal wins: stock, the player's limit, the price, then the end of the activity.
   * Only a gift for money goes on to `barrierToUse`, with its reward item.
   */
  private get barrier(): Barrier | undefined {
    const { data, row } = this;
    const { endTime = 0 } = activities().openActivities[row?.activity ?? 0] ?? {};
    return (
      unless(data.sold < data.total, SOLD_OUT) ??
      unless(data.bought < (row?.limit ?? 0), LIMIT_REACHED) ??
      barrierToSpend(row?.cost) ??
      unless(!Util.isPast(endTime), getText('ACTIVITY_END_TIP')) ??
      (row && !row.cost ? barrierToUse([row.reward[0]]) : undefined)
    );
  }

  private onBuy(): void {
    const { data, row } = this;
    if (row?.cost) askToBuy(data.id, row, row.cost);
    else {
      // A gift without a known charge product does nothing on a tap.
      const product = ConfigUtil.getChargeTable()?.[row?.recharge ?? 0];
      if (product) chargeCtrl().pay(product);
    }
  }
}

/**
 * Counts below 0 are shown as 0, in the colour for none: −2 gives "0".
 */
const remaining = (count: number): TextElement => ({
  text: String(Math.max(0, count)),
  style: { textColor: count > 0 ? LEFT : NONE, bold: true },
});

/**
 * Null while the main window is not open or has had no answer yet.
 */
const currentSale = (): NewYearSale | null =>
  GameGlobal.viewer.getView('NEWYEAR_BUY_MAIN_VIEW')?.getData() ?? null;

function askToBuy(
  id: number,
  { day, kind, reward, slot }: RowOf<'XCQJ_REWARD_FIG'>,
  [currency, price]: readonly [number, number],
): void {
  // Without a sale there is nothing to compare with later, so the question is not even asked.
  if (!currentSale()) return;
  const nameOf = (item: number) => ConfigUtil.getItem(item)?.name ?? '';
  const text = `是否花费${price}${nameOf(currency)}购买${nameOf(reward[0])}？`;
  GameGlobal.viewer.open('ALERT_UI', text, () => {
    // The hour may have struck meanwhile.
    const sale = currentSale();
    // The day has to match for each gift, the slot only for those of kind `FOR_SLOT`. A gift for
    // slot 2 is gone once slot 3 runs, while one for the whole day can still be bought.
    const isOnSale = sale?.day === day && (kind !== FOR_SLOT || sale.slot === slot);
    if (isOnSale) activityCtrl().buyNewYearGift(id);
    else GameGlobal.tips.refuse(GONE);
  });
}
