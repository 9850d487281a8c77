/** What prayers have brought: a box for each prize, which open one after the other. */

import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { clock } from '#engine';
import type { Reply } from '#game/model/Reply';
import { isSameItem } from '#game/view/common/cells/ItemCell';
import { CostItem3Renderer } from '../../common/cells/CostItem3Renderer.ts';
import { endOnce } from '../../common/prizes/endOnce.ts';
import { offerIncense } from './altarTexts.ts';
import { type AltarBox, PrayAltarBoxItemRenderer } from './PrayAltarBoxItemRenderer.ts';

/**
 * Shows the prizes of a draw as boxes in rows, with the sum of what they gained besides. onOpen
 * hands the rewards to showResults, which stops what still runs, finds the pool of each prize,
 * places the boxes and sets a timer for each. pendingBoxes counts those that haven't finished
 * opening: above 0, a tap opens the rest and another draw is refused. drawCount is kept so that
 * the next draw has the same size and cost.
 */
const { PRAY, SHOP } = ActivityConst.PRAY_ALTAR_ITEM;
/** Milliseconds between two boxes. */
const PAUSE = 800;
const IN_A_ROW = 5;
/** Points from one box to the next, and from the middle of all to the foot of the first. */
const STEP = 106;
/**
 * The gap is part of the step, so five boxes in a row span 5 * 106 - 10 = 520 points.
 */
const [GAP, FOOT] = [10, 96];
const GAIN = { textColor: 0x65ffef };
/** Boxes of the last pool hold what belongs to none. */
const LAST_POOL = 3;

type Draw = Reply<'SC_PRAY_ALTAR_LOTTERY'>;

export interface PrayAltarGetView extends Skin<'PrayAltarGetSkin'> {}
export class PrayAltarGetView extends BaseView {
  private readonly boxes: PrayAltarBoxItemRenderer[] = [];
  private timers: number[] = [];
  private drawCount = 1;
  private pendingBoxes = 0;
  /**
   * Does nothing until boxes are first opened one by one, so stopOpening can call it at any time.
   * It may be called by the last box and again by stopOpening.
   */
  private endShow = () => {};

  constructor() {
    super();
    this.skinName = 'PrayAltarGetSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.againBtn, this.drawAgain, this);
  }

  /** Opens again with what was drawn next. */
  override onOpen(count = 1, draw?: Draw): void {
    this.drawCount = count;
    this.costList.items = [[PRAY, this.drawCount]];
    this.showResults(draw?.rewards ?? []);
  }

  override onExit(): void {
    this.stopOpening();
  }

  /** A tap opens all that are left. */
  protected override tellNext(): boolean {
    if (this.pendingBoxes === 0) return false;
    this.stopOpening();
    // The new data below drops the callbacks of the boxes, so none of them counts down any more.
    // Left above 0, the count would block drawAgain for good.
    this.pendingBoxes = 0;
    for (const box of this.boxes) if (box.visible) box.data = { ...box.data, skip_anim: true };
    return true;
  }

  private stopOpening(): void {
    for (const timer of this.timers) clock.cancel(timer);
    this.timers = [];
    this.endShow();
  }

  private showResults(rewards: Draw['rewards']): void {
    // Timers of an earlier draw would otherwise open boxes that now hold new prizes.
    this.stopOpening();
    GameGlobal.tips.leaveGains(rewards.map(({ itemId }) => itemId));
    const skips = activities().prayAltarSkipAnimation;
    const sums = { first: 0, second: 0, coins: 0 };
    const records = rewards.map(({ count, itemId }): AltarBox => {
      // Types count from 1, so a prize of the first pool gets 1. A prize found in no pool keeps 3
      // and adds nothing to the sums.
      let type = LAST_POOL;
      for (const [i, pool] of activities().getPrayAltarPools().entries()) {
        const prize = pool.find(({ rewards: [reward] }) => isSameItem([itemId, count], reward));
        if (!prize) continue;
        type = i + 1;
        sums.first += prize.gainFirst;
        sums.second += prize.gainSecond;
        sums.coins += prize.gainCurrency;
      }
      return { type, reward: [[itemId, count]], skip_anim: skips };
    });
    this.placeBoxes(records.sort((a, b) => b.type - a.type));
    // Boxes that skip the animation never report, so nothing is pending from the start.
    this.pendingBoxes = skips ? 0 : records.length;
    if (!skips) this.endShow = endOnce(this, () => {});
    // The first box opens without a pause, the second after 800, and the last of ten after 7200.
    if (!skips) this.timers = records.map((_, i) => clock.after(PAUSE * i, () => this.openBox(i)));
    const coinName = ConfigUtil.getItem(SHOP)?.name ?? '';
    this.summaryLbl.elements = [
      { text: '祈福值 ' },
      { text: `+${sums.first}`, style: GAIN },
      { text: '　积分 ' },
      { text: `+${sums.second}`, style: GAIN },
      { text: '　获得 ' },
      { text: `+${sums.coins}`, style: GAIN },
      { text: ` ${coinName}` },
    ];
  }

  /** Five to a row, around the middle of their group. */
  private placeBoxes(records: readonly AltarBox[]): void {
    const columns = Math.min(IN_A_ROW, records.length);
    const rows = Math.ceil(records.length / IN_A_ROW);
    // An x of 0 is the middle of the group. One box gives (96 - 96) / 2 = 0; five give (96 - 520)
    // / 2 = -212, and the last then stands at -212 + 4 * 106 = 212.
    const left = (STEP - GAP - (STEP * columns - GAP)) / 2;
    // Here y is the foot of a box. One row gives 96 - 96 / 2 = 48; two rows give 96 - 202 / 2 = -5
    // for the first and 101 for the second.
    const top = FOOT - (STEP * rows - GAP) / 2;
    // Boxes are only added, never removed: after ten prizes, a draw of one hides the other nine
    // and keeps them for later.
    while (this.boxes.length < records.length)
      this.boxes.push(this.boxGrp.addChild(new PrayAltarBoxItemRenderer()));
    this.boxes.forEach((box, i) => {
      const record = records[i];
      box.visible = record !== undefined;
      if (!record) return;
      box.x = left + STEP * (i % IN_A_ROW);
      box.y = top + STEP * Math.floor(i / IN_A_ROW);
      box.data = record;
    });
  }

  private openBox(index: number): void {
    this.boxes[index]?.play(() => {
      // Each box takes one off when it has opened, with or without its figure, and the one that
      // reaches 0 ends the show.
      if (--this.pendingBoxes === 0) this.endShow();
    });
  }

  private drawAgain(): void {
    if (this.pendingBoxes > 0) return;
    // Checked before anything is sent: whoever has too little is offered incense instead, and no
    // draw is asked for.
    if (!items().hasAllCosts([[PRAY, this.drawCount]])) {
      offerIncense(() => this.close());
      return;
    }
    ask(this, {
      send: () => activityCtrl().prayAltarDraw(this.drawCount),
      answer: ServerConst.MESSAGE_ID.SC_PRAY_ALTAR_LOTTERY,
      button: this.againBtn,
    });
  }
}
