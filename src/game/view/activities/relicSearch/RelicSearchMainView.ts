/** The search for relics: each spade digs one floor of a shaft. Its four floors pass into one another on the way down. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { clock, tween } from '#engine';
import type { RelicSearchData } from '#game/model/activity/events/RelicSearchData';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { ItemNumRenderer } from '../../common/cells/ItemNumRenderer.ts';
import { endOnce } from '../../common/prizes/endOnce.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { standBetweenBars } from '../../main/barInsets.ts';
import { CostItem5Renderer } from './CostItem5Renderer.ts';
import { RelicSearchItemRender } from './RelicSearchItemRender.ts';
import { Spade } from './Spade.ts';
import { leaveWithSearch, searchTimeLeft } from './searchTimeLeft.ts';

/**
 * Lets the player spend spades on digging, and plays the way down a shaft made of four reused
 * floor parts. A tap goes through search to the server; the new depth moves the shaft in
 * followDepth, and a dig or a bare flash ends the move. Two flags hold this together: busy bars a
 * second request, isMoving bars a second move, and flash clears both. Rewards that arrive
 * meanwhile wait in pendingRewards for the flash, or at the latest for the window to close.
 * refresh redraws prices, barriers and red dots from the model.
 */
const { SIDE } = ActivityConst;
const { SEARCH_COST: SPADE } = ActivityConst.SEARCH_COST_ITEM;
const RULE = 241;
/**
 * Floors dug by the second button, without and with the batch box ticked.
 */
const [MANY, BATCH] = [10, 100];
/**
 * Must match the number of parts in floorCells, as a part that leaves at the top moves down by
 * this many floors.
 */
const FLOORS = 4;
const [FLASH_TIME, FLASH_SCALE, RESULT_PAUSE] = [200, 4, 100];
const FIGURE_SCALE = 1.3;
const GOLD = 0xffde00;
const RATE_TABS = [
  { text: '寻常所得', type: 1 },
  { text: '大奖', type: 2 },
];
const NO_SPADES = '寻宝铲不足，每日登录、挑战与寻宝礼可得';

export interface RelicSearchMainView extends Skin<'RelicSearchMainSkin'> {}
export class RelicSearchMainView extends BaseView {
  override hasMask = false;

  /** Where the shaft stands now. */
  private shownDepth = 0;
  /**
   * Time for one floor, so a way of ten floors takes about a second.
   */
  private readonly stepMs = 100;
  private readonly floorSpacing = 556;
  /** From a request until what it has brought is shown. */
  private busy = false;
  private isMoving = false;
  private endShow = () => {};
  private batchMode = false;
  private readonly floorCells: readonly RelicSearchItemRender[];
  /**
   * The floor dug last, whose result picture has to go before the next move.
   */
  private currentCell: RelicSearchItemRender | undefined;
  /**
   * Holds one waiting show at most; onRewards runs an older one before it stores the next.
   */
  private pendingRewards: (() => void) | null = null;
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'RelicSearchMainSkin';
    const { floorGrp0, floorGrp1, floorGrp2, floorGrp3, figureGrp } = this.shaftGrp;
    // Each part reports the end of its dig to flash, the same end that a skipped dig or a jump
    // comes to.
    this.floorCells = [floorGrp0, floorGrp1, floorGrp2, floorGrp3].map(
      part => new RelicSearchItemRender(part, () => this.flash()),
    );
    figureGrp.addChild(this.figure);
    this.figure.scaleX = this.figure.scaleY = FIGURE_SCALE;
    new Spade(this.figure);
    this.bindControls();
    keepFresh(this, this.refresh);
    leaveWithSearch(this, true);
    listen(this, {
      [MessageConst.RELIC_SEARCH_UPDATE]: this.followDepth,
      [MessageConst.RELIC_SEARCH_ANIEXIT]: this.onRewards,
    });
  }

  private bindControls(): void {
    const { viewer } = GameGlobal;
    const { footGrp, headGrp, rateBtn, rechargeBtn } = this.contentGrp;
    const { batchBox, buttonGrp, manyBtn, manyCostList, oneBtn, oneCostList } = footGrp;
    headGrp.ticketList.itemRenderer = ItemNumRenderer;
    oneCostList.itemRenderer = manyCostList.itemRenderer = CostItem5Renderer;
    UIUtil.onTap(headGrp.closeBtn, this.close, this);
    UIUtil.onTap(headGrp.ruleBtn, () => Util.showRuleText(RULE));
    UIUtil.onTap(rateBtn, () =>
      viewer.open('RATE_INFO_VIEW', activities().relicSearch?.actId ?? 0, null, true, RATE_TABS),
    );
    UIUtil.onTap(rechargeBtn, () => {
      if (activities().relicSearch?.endTime) viewer.show('RELIC_SEARCH_CHARGE_VIEW');
      else GameGlobal.tips.refuse(getText('ACTIVITY_END_TIP'));
    });
    UIUtil.onTap(oneBtn, () => this.search(1));
    UIUtil.onTap(manyBtn, () => this.search(MANY));
    UIUtil.onTap(buttonGrp.ownBtn, () => viewer.show('SINGLE_CHALLENGE_VIEW', SIDE.SINGLE));
    UIUtil.onTap(buttonGrp.guildBtn, () => viewer.show('SINGLE_CHALLENGE_VIEW', SIDE.UNION));
    UIUtil.onTap(buttonGrp.rankBtn, () => viewer.show('RELIC_SEARCH_RANK_VIEW'));
    UIUtil.onTap(buttonGrp.shopBtn, () => viewer.show('RELIC_SEARCH_SHOP_VIEW'));
    // The box changes the second button's price, label, barrier and red dot, hence the full
    // refresh.
    UIUtil.onChange(batchBox, () => {
      this.batchMode = batchBox.selected;
      this.refresh();
    });
  }

  override applySafeArea(): void {
    standBetweenBars(this.contentGrp);
  }

  override onOpen(): void {
    const search = activities().relicSearch;
    if (!search) return;
    // Also sets shownDepth, so that later news are measured from the true depth and not from 0.
    this.placeFloors(search.depth);
    this.refresh();
    this.tick();
    this.figure.playFigure(player().mainHeroFigureId());
    this.contentGrp.headGrp.titleImg.source = activities().getActivityTitleRes(search.actId);
  }

  override onExit(): void {
    for (const cell of this.floorCells) cell.destroy();
    this.figure.release();
    // Closing in the middle of a dig cuts off the flash that would have shown the rewards, so they
    // are shown now.
    this.showRewards();
  }

  // ---- the shaft

  private get gateHeight(): number {
    return this.shaftGrp.gateGrp.height;
  }

  /** The gate is seen until the first floor is dug; from then on, the floor above. */
  private placeFloors(depth: number): void {
    const isNew = depth === 0;
    this.shaftGrp.gateGrp.visible = isNew;
    this.shaftGrp.gateGrp.y = 0;
    for (const [i, cell] of this.floorCells.entries()) {
      // At depth 5 the parts carry floors 4 to 7, with the current one second; at depth 0 they
      // carry 0 to 3, with the entrance first.
      cell.setFloor(depth + i - (isNew ? 0 : 1));
      // Either way the current floor lies just at the gate's height, with the others 556 apart.
      cell.part.y = this.gateHeight + (isNew ? i : i - 1) * this.floorSpacing;
      this.coverIfBelow(cell);
    }
    this.currentCell = this.floorCells[isNew ? 0 : 1];
    this.shownDepth = depth;
  }

  private coverIfBelow(cell: RelicSearchItemRender): void {
    // The current floor and those above it are open; whatever lies deeper is covered.
    cell.setCovered(cell.part.y > this.gateHeight);
  }

  /** News that come while the shaft moves wait for its end. */
  private followDepth(): void {
    const search = activities().relicSearch;
    // Nothing is lost by leaving during a move, because flash calls this again at its end and
    // compares the depths anew.
    if (!search?.endTime || this.isMoving) return;
    const { depth, prizeCounter } = search;
    const way = depth - this.shownDepth;
    if (way === 0) return;
    if (way < 0) {
      // A new search has begun at the top.
      if (depth === 0) this.placeFloors(depth);
      return;
    }
    this.isMoving = true;
    // Made afresh for each move and called by flash when the move is over.
    this.endShow = endOnce(this, () => {});
    this.currentCell?.hideResult();
    // A way of exactly 100 floors is not scrolled. Otherwise a prizeCounter of 0 after the dig is
    // taken as a great prize found.
    if (way === BATCH) this.jumpToDepth(depth);
    else this.scrollToDepth(depth, prizeCounter === 0);
  }

  private jumpToDepth(depth: number): void {
    // The numbers alone change, say 12 to 112; the parts keep their places, so covers and current
    // cell still fit. shownDepth must be updated after this loop, as the loop counts from the old
    // value.
    for (const cell of this.floorCells) cell.setFloor(cell.floor + depth - this.shownDepth);
    this.shownDepth = depth;
    this.flash();
  }

  private scrollToDepth(depth: number, isGreat: boolean): void {
    const { gateGrp } = this.shaftGrp;
    const steps = depth - this.shownDepth;
    // The gate moves up with the first step and is then hidden; placeFloors brings it back at
    // depth 0.
    if (gateGrp.visible)
      tween(gateGrp)
        .to({ y: gateGrp.y - this.floorSpacing }, this.stepMs)
        .set({ visible: false });
    for (const cell of this.floorCells)
      this.stepPanel(cell, steps, () => {
        // The four parts move in step, so the first one speaks for all; otherwise arrive would run
        // four times.
        if (cell === this.floorCells[0]) this.arrive(depth, isGreat);
      });
  }

  /**
   * Moves a part up by one floor and calls itself until no steps are left, so that wrapping and
   * covers are checked after each floor.
   */
  private stepPanel(cell: RelicSearchItemRender, steps: number, done: () => void): void {
    const { part } = cell;
    tween(part)
      .to({ y: part.y - this.floorSpacing }, this.stepMs)
      .call(() => {
        // A part far enough above the top goes to the bottom: 4 × 556 = 2224 lower, with its
        // number raised by 4, so floor 4 becomes floor 8. This keeps the numbers in order from top
        // to bottom.
        if (part.y < -this.gateHeight) {
          part.y += FLOORS * this.floorSpacing;
          cell.setFloor(cell.floor + FLOORS);
        }
        this.coverIfBelow(cell);
        if (steps > 1) this.stepPanel(cell, steps - 1, done);
        else done();
      });
  }

  private arrive(depth: number, isGreat: boolean): void {
    // Looked up by number, since wrapping changes which part shows the new floor.
    this.currentCell = this.floorCells.find(({ floor }) => floor === depth) ?? this.currentCell;
    this.shownDepth = depth;
    if (this.currentCell) this.currentCell.bigPrize = isGreat;
    if (this.contentGrp.footGrp.skipBox.selected) this.flash();
    else {
      // The walking figure gives way to the digging pair inside the floor; flash brings it back.
      this.figure.visible = false;
      this.currentCell?.playDig();
    }
  }

  /** Ends a search: what it has brought is shown out of the light. */
  private flash(): void {
    this.figure.visible = true;
    tween(this.shaftGrp.flashImg)
      .to({ scaleX: FLASH_SCALE, scaleY: FLASH_SCALE }, FLASH_TIME)
      .set({ scaleX: 0, scaleY: 0 })
      .call(() => {
        // Both flags fall before refresh and followDepth, because barrierTo gives no reason while
        // busy and followDepth leaves at once while moving.
        this.isMoving = this.busy = false;
        this.refresh();
        this.endShow();
        this.showRewards();
        const cell = this.currentCell;
        // The cell is kept beforehand because followDepth below may start another move at once; in
        // that case the result stays hidden. Batches show no result picture.
        if (!this.batchMode) clock.after(RESULT_PAUSE, () => !this.isMoving && cell?.showResult());
        this.followDepth();
      });
  }

  private showRewards(): void {
    const show = this.pendingRewards;
    // Emptied before the call, so that a show which leads back here can't run twice.
    this.pendingRewards = null;
    show?.();
  }

  /** What comes late is shown at once. */
  private onRewards(show: () => void): void {
    this.showRewards();
    this.pendingRewards = show;
    // Without a running search, or with the window hidden, there is no flash to wait for.
    if (!(this.busy && this.visible)) this.showRewards();
  }

  // ---- searching

  /** Until the last search has been shown, a tap does nothing. */
  private barrierTo(floors: number): Barrier | undefined {
    if (this.busy) return undefined;
    const { endTime = 0, tickets = 0 } = activities().relicSearch ?? {};
    // The end of the search is told before a lack of spades. With 7 spades one floor can be dug,
    // but ten cannot.
    return unless(endTime > 0, getText('ACTIVITY_END_TIP')) ?? unless(tickets >= floors, NO_SPADES);
  }

  private search(count: 1 | typeof MANY): void {
    const search = activities().relicSearch;
    // Checked here as well, since barrierTo gives no reason while busy and the tap comes through.
    if (this.busy || !search) return;
    this.busy = true;
    ask(this, {
      send: () => activityCtrl().relicSearchDraw(count === MANY ? this.many : count),
      answer: ServerConst.MESSAGE_ID.SC_YJTB_RECRUIT_INFO,
      // Otherwise the shaft moves by now, and frees the buttons at its end.
      done: () => (this.busy = this.isMoving),
      // No move follows a failed request, so no flash would free the buttons.
      failed: () => (this.busy = false),
    });
  }

  private get many(): number {
    return this.batchMode ? BATCH : MANY;
  }

  // ---- what the window tells

  private refresh(): void {
    const search = activities().relicSearch;
    if (!search) return;
    const { footGrp, headGrp, rechargeBtn } = this.contentGrp;
    const { batchBox, buttonGrp, counterGrp, manyBtn, manyCostList, oneBtn, oneCostList } = footGrp;
    const { depth, endTime, guildTasks, personalTasks, tickets } = search;
    headGrp.ticketList.items = [SPADE];
    oneCostList.items = [[SPADE, 1]];
    manyCostList.items = [[SPADE, this.many]];
    manyBtn.label = `探寻${Util.numeralText(this.many)}层`;
    setShown(batchBox, depth > 0);
    // An end time of 0 marks a search that is over: its challenges, shop and counter go, while the
    // window can still be looked at.
    const isOn = endTime !== 0;
    for (const button of [buttonGrp.ownBtn, buttonGrp.guildBtn, buttonGrp.shopBtn]) setShown(button, isOn);
    showBarrier(oneBtn, () => this.barrierTo(1));
    showBarrier(manyBtn, () => this.barrierTo(this.many));
    UIUtil.setRedDot(oneBtn, isOn && tickets > 0);
    UIUtil.setRedDot(manyBtn, isOn && tickets >= this.many);
    // The dot stands for a single reward to claim or for isAllDone.
    const canClaim = search.hasClaimableTask(personalTasks) || search.isAllDone();
    UIUtil.setRedDot(buttonGrp.ownBtn, isOn && canClaim, 15, 10);
    UIUtil.setRedDot(buttonGrp.guildBtn, search.hasClaimableTask(guildTasks), 15, 10);
    counterGrp.counterLbl.elements = isOn ? counterText(search) : [];
    counterGrp.visible = isOn;
    setShown(rechargeBtn, !GameGlobal.settings.restricted);
    UIUtil.setRedDot(rechargeBtn, activities().hasRelicSearchRechargeReward(), 10, 0);
  }

  override tick(): void {
    this.contentGrp.headGrp.timeLbl.text = searchTimeLeft();
  }
}

/** How deep it has gone, and how far the next great prize is. */
function counterText({ actId, depth, prizeCounter }: RelicSearchData) {
  // With sureAfter 50 and a counter of 12, 38 floors remain. At 0 or below the text promises the
  // great prize without a number.
  const left = (ConfigUtil.getRow('TREASURE_PARAM_FIG', actId)?.sureAfter ?? 0) - prizeCounter;
  const bright = (text: string) => ({ text, style: { textColor: GOLD, bold: true } });
  return [
    { text: '已探寻至 ' },
    bright(`${depth}层`),
    ...(left > 0
      ? [{ text: '，再探寻 ' }, bright(`${left}`), { text: ' 层必得大奖' }]
      : [{ text: '，必得大奖' }]),
  ];
}
