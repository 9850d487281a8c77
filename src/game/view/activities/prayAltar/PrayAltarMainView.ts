/** The pray altar: eight chosen prizes float above it, and each prayer brings one of them. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { tween } from '#engine';
import { isFree, offering, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { Reply } from '#game/model/Reply';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { countText } from '../../common/cells/amounts.ts';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { pairOf } from '../../common/cells/ItemCell.ts';
import { altarTimeLeft, leaveWithAltar, OVER, offerIncense } from './altarTexts.ts';

/**
 * Shows the altar with its eight slots, the points and the price of a prayer, and leads to the
 * altar's other views. refresh redraws all of it from activities() and does nothing while there is
 * no altar. The ten box settles the price, the number of prayers sent and the number handed to the
 * view of the prizes. A prayer goes out through draw, but its prizes come back by a message to
 * onDrawn.
 */
const { PRAY } = ActivityConst.PRAY_ALTAR_ITEM;
const MANY = 10;
const RULE = 244;
/** Points and milliseconds by which the prizes float, no two alike. */
const FLOAT = { rise: 20, more: 5, time: 800, moreTime: 500, rest: 200 };

export interface PrayAltarMainView extends Skin<'PrayAltarSkin'> {}
export class PrayAltarMainView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarSkin';
    this.hasMask = false;
    this.drawGrp.costList.itemRenderer = CostItem3Renderer;
    // The tick lives in activities() and not in this view, so a new view starts with the last
    // choice; rememberSkip writes it back at each change.
    this.drawGrp.skipBox.selected = activities().prayAltarSkipAnimation;
    const { linkGrp, topGrp } = this;
    const { viewer } = GameGlobal;
    UIUtil.onTap(topGrp.closeBtn, this.close, this);
    UIUtil.onTap(topGrp.ruleBtn, () => Util.showRuleText(RULE));
    // Slots and buttons share one handler, so the check for the end of the altar in openPools
    // covers them all.
    for (const target of [...this.slots, this.drawGrp.chooseBtn, this.drawGrp.poolsBtn])
      UIUtil.onTap(target, this.openPools, this);
    UIUtil.onTap(this.drawGrp.drawBtn, this.draw, this);
    UIUtil.onChange(this.drawGrp.tenBox, this.updateCost, this);
    UIUtil.onChange(this.drawGrp.skipBox, this.rememberSkip, this);
    UIUtil.onTap(linkGrp.taskBtn, () => viewer.open('PRAY_ALTAR_TASK_VIEW'));
    UIUtil.onTap(linkGrp.rechargeBtn, () => viewer.open('PRAY_ALTAR_RECHARGE_VIEW'));
    UIUtil.onTap(linkGrp.robBtn, () => viewer.open('PRAY_ALTAR_ROBBERS_VIEW'));
    UIUtil.onTap(linkGrp.shopBtn, () => viewer.open('PRAY_ALTAR_SHOP_VIEW'));
    UIUtil.onTap(linkGrp.rankBtn, () => viewer.open('PRAY_ALTAR_RANK_VIEW'));
    UIUtil.onTap(linkGrp.recordBtn, () => viewer.open('PRAY_ALTAR_RECORD_VIEW'));
    keepFresh(this, this.refresh);
    leaveWithAltar(this, true);
    listen(this, { [MessageConst.PRAY_ALTAR_LOTTERY_REWARD]: this.onDrawn });
  }

  private get slots() {
    const { slot1, slot2, slot3, slot4, slot5, slot6, slot7, slot8 } = this.slotGrp;
    return [slot1, slot2, slot3, slot4, slot5, slot6, slot7, slot8];
  }

  /**
   * The item and how many of it are needed. One item pays for one prayer, so draw can send the
   * amount as the number of prayers: [PRAY, 10] with the box ticked, otherwise [PRAY, 1].
   */
  private get cost(): ItemCount {
    return [PRAY, this.drawGrp.tenBox.selected ? MANY : 1];
  }

  override applySafeArea(): void {
    if (GameGlobal.hasTopInset) this.topGrp.top = GameGlobal.topInset;
  }

  override onEnter(): void {
    this.fitStage();
    for (const slot of this.slots) {
      // The resting height is read before the tween moves the slot, and each loop ends on it
      // again, so the slots do not creep upwards.
      const { y } = slot;
      // Between 800 and 1300 milliseconds, drawn once for each slot and used for the way up and
      // the way down. The rise is drawn likewise, from 20 to 25 points, so the slots drift out of
      // step.
      const time = FLOAT.time + FLOAT.moreTime * Math.random();
      tween(slot, { loop: true })
        .to({ y: y - FLOAT.rise - FLOAT.more * Math.random() }, time)
        .wait(FLOAT.rest)
        .to({ y }, time)
        .wait(FLOAT.rest);
    }
  }

  override onOpen(): void {
    this.refresh();
  }

  override tick(): void {
    this.topGrp.timeGrp.timeLbl.text = altarTimeLeft();
  }

  /** For a day it can still be looked at. */
  private readonly barrier = () => unless(!activities().isPrayAltarOver(), OVER);

  /**
   * Every part is rewritten, so it can run at any time and as often as needed. With no altar it
   * returns at once and leaves what was last shown.
   */
  private refresh(): void {
    const altar = activities().getPrayAltar();
    if (!altar) return;
    const { linkGrp } = this;
    const isOver = activities().isPrayAltarOver();
    activities().setActivityBanner(this.topGrp.bannerImg, altar.actId);
    // These four serve only a running altar and go once it is over. The board and the record stay
    // within reach.
    for (const button of [linkGrp.taskBtn, linkGrp.rechargeBtn, linkGrp.robBtn, linkGrp.shopBtn])
      setShown(button, !isOver);
    this.updateBar(altar.points);
    this.updateSlots();
    this.updateCost();
    this.showRedDots();
    this.tick();
  }

  private updateBar(points: number): void {
    const { blessingBar, blessingLbl } = this.blessingGrp;
    const full = ConfigUtil.getParam(PARAMETER.ALTAR_BLESSING, 0);
    blessingBar.max = full;
    blessingBar.value = points;
    blessingLbl.text = `祈福值 ${points}/${full}`;
  }

  /**
   * Chosen ids and slots are matched by position once the pools are flattened: [[5, 0], [7]]
   * becomes [5, 0, 7], so the second slot stays empty and the third shows prize 7. The order of
   * the pools therefore decides which slot a prize floats in.
   */
  private updateSlots(): void {
    const pools = activities().getPrayAltarPools().flat();
    const chosen = activities().getPrayAltarChosen().flat();
    for (const [i, { addImg, countLbl, frameImg, iconImg }] of this.slots.entries()) {
      // Only the first reward of a prize is shown. An id that no pool holds gives no item, and the
      // slot falls back to the glass frame without icon or count.
      const [prize, count] = pairOf(pools.find(({ id }) => id === chosen[i])?.rewards[0]);
      const item = ConfigUtil.getItem(prize);
      iconImg.source = item ? UIUtil.itemIconPath(item.icon) : '';
      // The plus invites a choice, so it shows on an empty slot only while the altar still runs.
      addImg.visible = !item && !this.barrier();
      countLbl.text = item ? countText(count) : '';
      frameImg.source = item ? UIUtil.qualityFrame(item.quality) : 'cell_glass_png';
    }
    // A 0 marks a place not yet filled. A single one keeps the price, the prayer button and the
    // ten box hidden, and leaves the button for choosing instead.
    const isWhole = !chosen.includes(0);
    const { chooseBtn, costList, drawBtn, poolsBtn, tenBox } = this.drawGrp;
    setShown(chooseBtn, !isWhole);
    for (const part of [costList, drawBtn, poolsBtn, tenBox]) setShown(part, isWhole);
    for (const button of [chooseBtn, poolsBtn]) showBarrier(button, this.barrier);
  }

  /**
   * Runs on each change of the ten box as well as in refresh, since both the price shown and the
   * barrier on the prayer button depend on it.
   */
  private updateCost(): void {
    this.drawGrp.costList.items = [this.cost];
    const barrierToPray = () => offering(barrierToSpend(this.cost), () => offerIncense());
    // The end of the altar is asked first; the price is looked at only when that gives no barrier,
    // so nobody is offered incense for an altar that is over.
    showBarrier(this.drawGrp.drawBtn, () => this.barrier() ?? barrierToPray());
  }

  private showRedDots(): void {
    const { chooseBtn, drawBtn } = this.drawGrp;
    const { rechargeBtn, robBtn, shopBtn, taskBtn } = this.linkGrp;
    // The prayer and choosing buttons are not hidden when the altar ends, so their dots have to be
    // held back here. The buttons of the other four dots are hidden by refresh.
    const isOn = !activities().isPrayAltarOver();
    UIUtil.setRedDot(chooseBtn, isOn && activities().isPrayAltarUnchosen());
    UIUtil.setRedDot(drawBtn, isOn && activities().hasPrayAltarDrawItem(), -5, -5);
    UIUtil.setRedDot(shopBtn, activities().hasPrayAltarShopRedDot(), 5, 5);
    UIUtil.setRedDot(taskBtn, activities().hasPrayAltarTaskReward(), 10, 15);
    UIUtil.setRedDot(rechargeBtn, activities().hasPrayAltarRechargeReward(), 10, 15);
    UIUtil.setRedDot(robBtn, activities().hasPrayAltarRobItem(), 10, 15);
  }

  private rememberSkip(): void {
    activities().prayAltarSkipAnimation = this.drawGrp.skipBox.selected;
  }

  // ---- prayers

  private openPools(): void {
    if (isFree(this.barrier())) GameGlobal.viewer.open('PRAY_ALTAR_REWARD_VIEW');
  }

  private draw(): void {
    const { cost } = this;
    // Only the number of prayers is sent. There is no done, because the prizes are shown by
    // onDrawn when their message arrives.
    ask(this, {
      send: () => activityCtrl().prayAltarDraw(cost[1]),
      answer: ServerConst.MESSAGE_ID.SC_PRAY_ALTAR_LOTTERY,
      button: this.drawGrp.drawBtn,
    });
  }

  private onDrawn(draw: Reply<'SC_PRAY_ALTAR_LOTTERY'>): void {
    GameGlobal.viewer.open('PRAY_ALTAR_GET_VIEW', this.cost[1], draw);
  }
}
