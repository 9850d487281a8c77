/** A quick journey brings at once what the heroes would earn in some hours. The first ones of a day are free. */

import { BaseView } from '#core/base/BaseView';
import { battleCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { BOUND_JADE, COIN, HERO_EXP } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { costOf, earnedIn, nextQuickJourney } from '#game/model/fuben/idleEarnings';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';

/**
 * Fills the window from the next quick journey and buys it on a tap. A refresh takes one journey
 * from the idle info and draws the rewards, the counter, the price and the state of the button
 * from it, so they agree with each other. It runs on opening and again through `keepFresh`; the
 * view keeps no copy of the numbers in between.
 */
const ITEMS = [COIN, HERO_EXP, BOUND_JADE];
/** Minutes. */
const HOUR = 60;
/** The hand leaves no window in which something is to be had for nothing. */
const [FREE, PAID] = ['领取', '立即游历'];

export interface GuajiQuickView extends Skin<'GuajiQuickSkin'> {}
export class GuajiQuickView extends BaseView {
  private readonly ctrl = battleCtrl();

  constructor() {
    super();
    this.skinName = 'GuajiQuickSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.buyBtn, this.onQuickTap, this);
    // At midnight the journeys are there again.
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const info = this.ctrl.model.idleInfo;
    if (!info) return;
    const journey = nextQuickJourney(info);
    const { freeTimes, hours, times, used } = journey;
    // Hours become minutes here: 2 hours are asked for as 120. Items that would bring nothing get
    // no icon.
    this.rewardList.items = ITEMS.map((item): ItemCount => [item, earnedIn(HOUR * hours, item, info)]).filter(
      ([, count]) => count > 0,
    );
    // `times` includes the free ones. With 5 times, 2 of them free and 3 used, the label shows 2/3
    // for the purchases.
    const paidTimes = times - freeTimes;
    this.countLbl.text =
      used < freeTimes
        ? `今日免费次数 ${freeTimes - used}/${freeTimes}`
        : `今日购买次数 ${paidTimes - (used - freeTimes)}/${paidTimes}`;
    this.costList.items = costOf(journey);
    this.buyBtn.label = journey.price === 0 ? FREE : PAID;
    // A price of null means that no journey is left, while 0 means a free one.
    const isLeft = journey.price !== null;
    // The first barrier wins: the cost is looked at only while a journey is left.
    showBarrier(
      this.buyBtn,
      () => unless(isLeft, getText('NO_QUICK_JOURNEY')) ?? barrierToSpend(...costOf(journey)),
    );
  }

  private onQuickTap(): void {
    this.sendAndClose(() => this.ctrl.buyQuickIdle());
  }
}
