/** Treasure boxes that are sold below their price, one for each activity. */
import { BaseActView } from '#core/base/BaseActView';
import { activities, activityCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import type { DiscountRow } from '#game/model/activity/newcomer/ServerOpenState';
import type { ActivityTab } from '#game/model/activity/TabState';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { PriceRenderer } from '../../common/cells/PriceRenderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';

/**
 * Sells one box per activity, with a tab for each. `enter` collects the activities, and the
 * selected index then decides everything else: `row` finds the offer, `refresh` draws it, `tick`
 * shows its time and `buy` orders it. Nothing about the chosen box is stored beyond that index.
 */
const COUNT = { textColor: 0x8a2419, size: 30 };

export interface ShowCaseView extends Skin<'ShowCaseSkin'> {}
export class ShowCaseView extends BaseActView {
  /**
   * In the order of the tabs, so that the selected index fits both.
   */
  private boxes: readonly ActivityTab[] = [];

  constructor() {
    super();
    this.skinName = 'ShowCaseSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.priceList.itemRenderer = PriceRenderer;
    UIUtil.onChange(this.tabBar, this.refresh, this);
    UIUtil.onTap(this.buyBtn, this.buy, this);
  }

  /** Each time from the first box on. */
  override enter(): void {
    this.boxes = activities().getActivitiesOfShowType(ActivityConst.TAB.SHOWCASE);
    this.tabBar.items = this.boxes;
    this.tabBar.selectedIndex = 0;
  }

  override tick(): void {
    // With no box under the index the time falls back to 0.
    this.timeGrp.timeLbl.text = Util.formatDuration(this.boxes[this.tabBar.selectedIndex]?.endTime ?? 0);
  }

  override refresh(): void {
    const { row } = this;
    // Without an offer the last picture and price stay as they are.
    if (!row) return;
    // `buy` is a flag here, true once the box is sold out; it swaps the button for the sold-out
    // group.
    const { buy: isSoldOut, cost, limit, originalCost, rewards, times, type } = row;
    this.pictureImg.source = `${ArtConst.ACTIVITY_BANNER}showcase_${type}${ArtConst.IMAGE}`;
    this.rewardList.items = rewards;
    this.priceList.items = [cost];
    this.fullPriceLbl.text = `原价 ${originalCost[1]}`;
    this.limitLbl.elements = [{ text: '限购 ' }, { text: `${times}/${limit}`, style: COUNT }];
    setShown(this.buyBtn, !isSoldOut);
    setShown(this.soldGrp, isSoldOut);
    showBarrier(this.buyBtn, () => onlyTold(barrierToSpend(cost)));
    // Another tab may have another end, so the time is redrawn at once and not at the next tick.
    this.tick();
  }

  private get row(): DiscountRow | undefined {
    // Only the first row of an activity counts. The lookup may find none, and both `refresh` and
    // `buy` then do nothing.
    return activities().getDiscountShopRows(this.boxes[this.tabBar.selectedIndex]?.actId ?? 0)[0];
  }

  private buy(): void {
    const { row } = this;
    // The row is read at the tap, so the order goes to the box selected at that moment.
    if (row) activityCtrl().buyShowcase(row.id);
  }
}
