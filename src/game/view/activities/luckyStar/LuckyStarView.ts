/** The lucky star: one ticket draws a number, and five reels show it. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { filled } from '#core/utils/filled';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { type Button, clock } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToRepeat } from '#game/model/common/barrierToRepeat';
import type { Reply } from '#game/model/Reply';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { endOnce } from '../../common/prizes/endOnce.ts';
import { DigitReel } from './DigitReel.ts';
import type { LuckyDrawResult } from './LuckyResultView.ts';
import { LuckyStarLogRender } from './LuckyStarLogRender.ts';
import { digitsOf } from './numbers.ts';
import { StarRing } from './StarRing.ts';

/**
 * Spends tickets on one draw or on ten at once. A tap runs `draw`, which stamps `lastDraw` and
 * asks the server; the answer reaches `onDrawReply`, which writes best number, points and tickets
 * into the shared activity state and refreshes the labels. A single result turns the reels and the
 * ring before its window opens, while several put the last number on the reels at once. `tick`
 * keeps handing `barrierTo` to both draw buttons, so that tickets, the end of the activity and the
 * pause since `lastDraw` decide whether a tap goes through.
 */
const { LUCKY_KIND } = ActivityConst;
const MANY = 10;
const REELS = 5;
const RULE = 223;
const VALUE = { textColor: 0xffe356 };
/** Between two taps on the draws, and from the last reel to the result. */
const [PAUSE, REST] = [1000, 200];
/** Of the ring; the highest digit adds to it. */
const [RING_TIME, RING_STEP] = [500, 30];
const [TOO_FAST, CLOSED, NO_TICKETS] = [
  '请稍候片刻，再摇签',
  '摇签已经结束',
  '幸运签不足，每日任务与福签礼包可得',
];

export interface LuckyStarView extends Skin<'LuckyStarSkin'> {}
export class LuckyStarView extends BaseView {
  private readonly ring: StarRing;
  /** Milliseconds of the server's time. */
  private lastDraw = 0;

  constructor() {
    super();
    this.skinName = 'LuckyStarSkin';
    // `StarRing` reads the children of both groups at once, so the skin has to be set before it is
    // made.
    this.ring = new StarRing(this, this.upperGrp, this.lowerGrp);
    this.reelList.itemRenderer = DigitReel;
    // The items are just the indices 0 to 4: their number makes the reels, and the digits are
    // handed to the cells later.
    this.reelList.items = Array.from({ length: REELS }, (_, i) => i);
    this.logList.itemRenderer = LuckyStarLogRender;
    const { viewer } = GameGlobal;
    UIUtil.onTap(this.oneBtn, () => this.draw(1));
    UIUtil.onTap(this.tenBtn, () => this.draw(MANY));
    UIUtil.onTap(this.pointsRankBtn, () => viewer.show('LUCKY_RANK_VIEW', LUCKY_KIND.LUCKY_TYPE_SOURCERANK));
    UIUtil.onTap(this.numberRankBtn, () => viewer.show('LUCKY_RANK_VIEW', LUCKY_KIND.LUCKY_TYPE_LUCKYRANK));
    UIUtil.onTap(this.prizeBtn, () => viewer.show('LUCKY_PRIZE_VIEW'));
    UIUtil.onTap(this.lookBtn, () => viewer.show('LUCKY_GETLOOK_VIEW'));
    const silently = (button: Button, handler: () => void) => UIUtil.onTap(button, handler, this, null);
    silently(this.closeBtn, this.close);
    silently(this.taskBtn, () => viewer.open('LUCKY_TASK_VIEW', LUCKY_KIND.LUCKY_TYPE_TASK));
    silently(this.rechargeBtn, () => viewer.open('LUCKY_TASK_VIEW', LUCKY_KIND.LUCKY_TYPE_RECHARGE));
    silently(this.ruleBtn, () => Util.showRuleText(RULE));
    keepFresh(this, this.refresh);
    listen(this, {
      [MessageConst.PROTOCOL_LOTTER]: this.onDrawReply,
      [MessageConst.GET_PROTOCOL_LOG]: this.onLogReply,
    });
  }

  /**
   * The cells are looked up anew at each use, in the order of the digits: reel 0 takes the
   * leftmost one.
   */
  private get reels(): DigitReel[] {
    return this.reelList.items.map((_, i) => this.reelList.cellAt(i) as DigitReel);
  }

  override onOpen(): void {
    // What is already known is drawn first; the request at the end brings newer state and does not
    // hold up the opening.
    activities().setActivityBanner(this.bannerImg, activities().luckyStar?.actId ?? 0);
    this.refresh();
    activityCtrl().requestLuckyStar();
  }

  private refresh(): void {
    // Without any state all values are 0, which hides the prize button and lets `tick` show the
    // activity as ended.
    const { bestNumber = 0, ended = 0, points = 0, tickets = 0 } = activities().luckyStar ?? {};
    this.pointsLbl.elements = [{ text: '积分 ' }, { text: `${points}`, style: VALUE }];
    this.bestLbl.elements = [{ text: '最大数字 ' }, { text: `${bestNumber}`, style: VALUE }];
    this.ticketsLbl.text = `幸运签 ${tickets}`;
    setShown(this.prizeBtn, points > 0);
    setShown(this.taskBtn, !ended);
    setShown(this.rechargeBtn, !ended);
    UIUtil.setRedDot(this.taskBtn, activities().hasLuckyStarTaskReward(), -2, -2);
    UIUtil.setRedDot(this.rechargeBtn, activities().hasLuckyStarRechargeReward(), -2, -2);
    this.tick();
  }

  /**
   * Runs apart from `refresh` as well, because the time left and the pause between draws change
   * without any news from the server.
   */
  override tick(): void {
    const { ended = 0, endTime = 0 } = activities().luckyStar ?? {};
    this.timeGrp.timeLbl.text =
      endTime > 0 && !ended ? Util.formatDuration(endTime) : getText('ACTIVITY_END');
    showBarrier(this.oneBtn, () => this.barrierTo(1));
    showBarrier(this.tenBtn, () => this.barrierTo(MANY));
  }

  /** A refused tap is one, too: the next has to wait. */
  private barrierTo(count: number): Barrier | undefined {
    const { ended = 0, tickets = 0 } = activities().luckyStar ?? {};
    // The end is told before a lack of tickets. With 7 tickets a single draw passes, while ten
    // draws get `NO_TICKETS`.
    const refusal = unless(!ended, CLOSED) ?? unless(tickets >= count, NO_TICKETS);
    const offer = () => {
      this.lastDraw = Util.serverNow();
      GameGlobal.tips.refuse(refusal?.text ?? '');
    };
    // The pause goes first, so within it `TOO_FAST` hides the other refusals. Only those carry
    // `offer`, which stamps `lastDraw` and so starts a new pause.
    return barrierToRepeat(this.lastDraw, PAUSE, TOO_FAST) ?? (refusal && { ...refusal, offer });
  }

  private draw(count: number): void {
    // Stamped before the request, so that a second tap meets the pause even while the answer is
    // still on its way.
    this.lastDraw = Util.serverNow();
    activityCtrl().luckyStarDraw(count);
  }

  private onDrawReply({ points, results, tickets }: Reply<'SC_PROTOCOLS_LOTTERRESPONSE'>): void {
    const last = results.at(-1);
    const { luckyStar } = activities();
    // An answer without results, or one that finds no activity state, changes nothing, not even
    // `lastDraw`.
    if (!last || !luckyStar) return;
    // The best number may be any of the draws, not just the last: a stored 40213 with results
    // 51002 and 777 becomes 51002.
    const bestNumber = Math.max(luckyStar.bestNumber, ...results.map(({ number }) => number));
    filled(luckyStar, { bestNumber, points, tickets });
    // The answer is there, so the pause no longer counts from the tap. This has to precede
    // `refresh`, which hands the barriers to the buttons.
    this.lastDraw = 0;
    this.refresh();
    const digits = digitsOf(last.number);
    if (results.length > 1) {
      for (const [i, reel] of this.reels.entries()) reel.showDigit(digits[i] ?? 0);
      this.tellResult('LUCKY_RESULT_VIEW', results);
    } else this.spin(digits, () => this.tellResult('LUCKY_RESULT_SINGLE_VIEW', results));
  }

  /** The last draws of all players follow, the player's among them. */
  private tellResult(
    window: 'LUCKY_RESULT_VIEW' | 'LUCKY_RESULT_SINGLE_VIEW',
    draws: readonly LuckyDrawResult[],
  ): void {
    GameGlobal.viewer.open(window, draws);
    activityCtrl().requestLuckyStar();
  }

  /** Nothing else can be touched meanwhile. A window that leaves now tells no result. */
  private spin(digits: readonly number[], showResult: () => void): void {
    this.touchable = this.closeOnMask = false;
    // Taken before anything turns and called in `end` just before the result window opens, so the
    // two stay in this order.
    const tellGains = endOnce(this, () => {});
    const end = () => {
      // The window may have left the stage during the last rest; then no result window may open
      // over whatever is shown now.
      if (!this.stage) return;
      tellGains();
      this.touchable = this.closeOnMask = true;
      showResult();
    };
    const highest = Math.max(...digits);
    // Each step up to the highest digit adds less than the one before. A highest digit of 3 gives
    // 270 + 240 + 210, so the ring runs 500 + 720 = 1220 milliseconds; 0 leaves the plain 500.
    const extra = Array.from({ length: highest }, (_, i) => RING_STEP * (MANY - 1 - i));
    this.ring.run(extra.reduce((sum, time) => sum + time, RING_TIME));
    // Each reel counts down once, and the last to stop starts the rest. That needs as many digits
    // as reels: `digitsOf` pads to five, so its length and `REELS` have to change together.
    let turning = digits.length;
    for (const [i, reel] of this.reels.entries())
      reel.spin(digits[i] ?? 0, () => {
        if (--turning === 0) clock.after(REST, end, this);
      });
  }

  private onLogReply({ entries }: Reply<'SC_PROTOCOLS_LOG'>): void {
    this.logList.items = entries;
    this.emptyLbl.visible = entries.length === 0;
  }

  /** The results show them themselves. */
  onRewardsArrived(_show: () => void): void {}
}
