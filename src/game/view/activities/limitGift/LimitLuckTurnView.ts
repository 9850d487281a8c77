/** The wheel of luck: it turns once or many times for what was recharged, and boxes wait for the number of turns. */

import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { PointBar, type PointBox } from '../../common/parts/PointBar.ts';
import { oddsOf } from '../../common/prizes/Odds.ts';
import { PrizeCell } from '../../common/prizes/PrizeCell.ts';
import { PrizeWheel } from '../../common/prizes/PrizeWheel.ts';
import { ActivityPanel } from '../ActivityPanel.ts';

/**
 * Sends a draw for one turn or many, waits for the server's answer, and runs the light to the last
 * prize won. The prizes are laid out once in start, while refresh updates the draws left, the dots
 * and the boxes. Draws, claimed boxes and the number of turns are read from the activity's state
 * in the model, with zero or empty values until it exists. News from the server reaches the view
 * through two listeners, one for results and one for locking the controls.
 */
const [ONE, SOME, MANY] = [1, 5, 100];
const RECHARGE = '抽奖次数不足，是否前往充值？';

export interface LimitLuckTurnView extends Skin<'LuckWheelSkin'>, ActivityPanel {}
export class LimitLuckTurnView extends ActivityPanel {
  /**
   * Built after super has returned, since it needs the skin's parts and the activity id. The odds
   * are given as a function and read later.
   */
  private readonly wheel = new PrizeWheel<ItemCount>(
    this.wheelGrp,
    PrizeCell,
    oddsOf(this.rateBtn, this.activity, () =>
      activities()
        .getLuckTurnPrizes(this.activity)
        .map(({ config: { rate, rewards } }) => ({ rate, reward: rewards })),
    ),
    { controls: this.controls },
  );
  /**
   * Sends the boxes that are ready together, not only one of them.
   */
  private readonly boxes = new PointBar<PointBox>(this.boxGrp, () =>
    activityCtrl().claimTurnBoxes(activities().readyLuckTurnBoxes(this.activity), this.activity),
  );

  constructor(activity: number) {
    super('LuckWheelSkin', activity);
    setShown(this.ruleBtn, false);
    UIUtil.onTap(this.wheelGrp.oneBtn, () => this.spin(ONE));
    UIUtil.onTap(this.wheelGrp.manyBtn, () => this.spin(this.many));
    // The box changes what the second button does, so its label and dot have to be worked out
    // again.
    UIUtil.onChange(this.hundredBox, this.refresh, this);
    UIUtil.onChange(this.skipBox, () =>
      activityCtrl().setLuckTurnState(this.skipBox.selected, this.activity),
    );
    listen(this, {
      [MessageConst.LUCKY_TURN_DRAW_RETURN]: this.onResults,
      [MessageConst.SET_LUCK_BTN_ENABLED]: this.setControlsEnabled,
    });
  }

  override start(): void {
    super.start();
    const prizes = activities().getLuckTurnPrizes(this.activity);
    // Results are found by a prize's place in the list, so this layout fits them only while each
    // prize brings exactly one reward.
    this.wheel.show(prizes.flatMap(({ config }) => config.rewards));
  }

  private get controls() {
    return [this.wheelGrp.oneBtn, this.wheelGrp.manyBtn, this.hundredBox, this.skipBox];
  }

  private get many(): number {
    return this.hundredBox.selected ? MANY : SOME;
  }

  private get draws(): number {
    return activities().luckTurnStates[this.activity]?.draws ?? 0;
  }

  override refresh(): void {
    const { draws, many } = this;
    const { claimed = [], drawn = 0 } = activities().luckTurnStates[this.activity] ?? {};
    const price = ConfigUtil.getParam(PARAMETER.LUCK_PRICE)[0];
    this.wheelGrp.drawsLbl.elements = [
      { text: '剩余' },
      { text: ` ${draws} `, style: { textColor: 0xffcb00, size: 32 } },
      { text: `次，每充值${price}元得一次` },
    ];
    this.wheelGrp.manyBtn.label = `转${Util.numeralText(many)}次`;
    UIUtil.setRedDot(this.wheelGrp.oneBtn, draws >= ONE);
    // With 7 draws left both buttons have a dot; ticking the box for 100 puts out the second one.
    UIUtil.setRedDot(this.wheelGrp.manyBtn, draws >= many);
    // Claimed holds row ids, not numbers of turns, so taken is looked up by id.
    const boxes = activities()
      .getRecruitRewardRows(this.activity)
      .map(({ id, item }) => ({ points: item.count, rewards: item.rewards, taken: claimed.includes(id) }));
    this.boxes.show(drawn, boxes, `${drawn}次`);
  }

  private spin(times: number): void {
    // Checked before anything is sent: with 3 draws left, a spin of 5 only offers the way to the
    // recharge window.
    if (this.draws < times) {
      const { viewer } = GameGlobal;
      viewer.open('ALERT_UI', RECHARGE, () => viewer.open('CHARGE_WIN'));
      return;
    }
    this.wheel.spin({
      send: () => activityCtrl().spinLuckTurn(times, this.activity),
      answer: ServerConst.MESSAGE_ID.SC_WHEEL_REWARD,
      // Answers carry an activity id, and one meant for another wheel must not end this wait.
      fits: ({ actId }) => actId === this.activity,
    });
  }

  /**
   * Covers the same controls that the wheel was given, so both lock one set.
   */
  setControlsEnabled(isEnabled: boolean): void {
    for (const control of this.controls) control.enabled = isEnabled;
  }

  /** The light runs to what the last draw has won. */
  private onResults(cells: readonly number[]): void {
    // For the results [4, 9, 2] the light goes to prize 2. An id that matches no prize, or an
    // empty list, makes the place -1.
    const won = cells.at(-1);
    const place = activities()
      .getLuckTurnPrizes(this.activity)
      .findIndex(({ id }) => id === won);
    const skips = this.skipBox.selected;
    // When the run is skipped, the pending gains are told before the wheel is set.
    if (skips) items().tellPendingGains();
    // The held gains are read when the callback runs, not when the run begins.
    this.wheel.run(place, () => tell(MessageConst.SHOW_GET_REWARDS, items().heldGainedList), skips);
  }
}
