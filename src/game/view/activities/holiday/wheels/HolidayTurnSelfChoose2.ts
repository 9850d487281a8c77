/** The wheel that the player fills with single prizes: a light runs to what was won. */

import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { WON } from '#game/model/activity/festival/SelfChooseWheelState';
import { unless } from '#game/model/common/Barrier';
import type { Gain } from '#game/model/package/gainRoutes';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { oddsOf } from '#game/view/common/prizes/Odds';
import { PrizeWheel } from '#game/view/common/prizes/PrizeWheel';
import { ActivityPanel } from '../../ActivityPanel.ts';
import { WealSelfChooseItemRender, type WheelPlace } from './WealSelfChooseItemRender.ts';

/**
 * Runs a wheel that goes through three states: the player chooses prizes, spins for them, and pays
 * for another round when it is done. The refresh reads selfChooseWheel and shows the buttons that
 * fit the state. A spin goes out through the wheel, ACT_TURN_RESULT_2 brings the gains, and
 * showRewards finds their place and lets the light run there. While it runs refresh does nothing,
 * so the wheel calls it again on stopping.
 */
const AMOUNT = { textColor: 0xa32018, bold: true };

/**
 * A wheel that isn't loaded counts as having no spins left.
 */
const barrierToSpin = () =>
  unless((activities().selfChooseWheel?.spinsLeft ?? 0) > 0, getText('WELFARE_PRIZE_TIMES_LESS'));

export interface HolidayTurnSelfChoose2 extends Skin<'HolidayTurnSelfChoose2Skin'>, ActivityPanel {}
export class HolidayTurnSelfChoose2 extends ActivityPanel {
  private readonly wheel: PrizeWheel<WheelPlace>;
  private isQuick = false;

  constructor(activity: number) {
    super('HolidayTurnSelfChoose2Skin', activity);
    const { viewer } = GameGlobal;
    const { chooseBtn, quickBtn, resetBtn, spinBtn } = this.wheelGrp;
    const odds = oddsOf(this.rateBtn, activity, () => activities().oddsOfWheel(activity));
    this.wheel = new PrizeWheel<WheelPlace>(this.wheelGrp, WealSelfChooseItemRender, odds, {
      controls: [spinBtn, quickBtn, this.skipBox],
      // Makes up for the refreshes that were passed over while the light ran; without it the won
      // prize would stay unmarked until the next one.
      onStop: () => this.refresh(),
      isEven: true,
    });
    // The popup gets refresh as a callback, so that the wheel is redrawn after the choice.
    UIUtil.onTap(chooseBtn, () => viewer.open('WEAL_SELF_CHOOSE_POP_VIEW', () => this.refresh()));
    UIUtil.onTap(this.finishBtn, () => viewer.open('WEAL_SELF_FINISH_VIEW'));
    UIUtil.onTap(spinBtn, () => this.spin(false));
    UIUtil.onTap(quickBtn, () => this.spin(true));
    UIUtil.onTap(resetBtn, this.reset, this);
    listen(this, { [MessageConst.ACT_TURN_RESULT_2]: this.showRewards });
  }

  override refresh(): void {
    const state = activities().selfChooseWheel;
    // What is won stays as it was until the light stands on it.
    if (!state || this.wheel.isTurning) return;
    this.wheel.show(this.places);
    const { chooseBtn, quickBtn, resetBtn, spinBtn } = this.wheelGrp;
    const isChoosing = state.state === ActivityConst.WHEEL_STATE.CHOOSING;
    // While prizes are being chosen no place is lit, hence -1; otherwise the light rests on the
    // first.
    this.wheel.light(isChoosing ? -1 : 0);
    resetBtn.label = `${this.price[1]}仙玉 再来一轮`;
    setShown(chooseBtn, isChoosing);
    setShown(spinBtn, state.state === ActivityConst.WHEEL_STATE.TURNING);
    setShown(quickBtn, state.state === ActivityConst.WHEEL_STATE.TURNING);
    setShown(resetBtn, state.state === ActivityConst.WHEEL_STATE.DONE);
    for (const button of [chooseBtn, spinBtn]) UIUtil.setRedDot(button, state.spinsLeft > 0);
    // The barrier is a function, so the spins left are read when it is called.
    for (const button of [spinBtn, quickBtn]) showBarrier(button, barrierToSpin);
    this.spinsLbl.elements = [{ text: '剩余次数 ' }, { text: `${state.spinsLeft}`, style: AMOUNT }];
    const { hintAmount = 0 } = ConfigUtil.getRow('TREASURE_PARAM_FIG', this.activity) ?? {};
    this.hintLbl.elements = [
      { text: '每消费 ' },
      { text: `${hintAmount}仙玉`, style: AMOUNT },
      { text: isChoosing ? ' 可转动一次，请先选出14件奖励' : ' 可转动一次，每件奖励只会转中一次' },
    ];
  }

  private get places(): WheelPlace[] {
    const pool = activities().getPoolPrizes(this.activity);
    const { selfChooseOptions, selfChooseResults } = activities();
    // Options and results run in parallel by place. With options [7, 3] and only the second result
    // WON, place 1 holds the pool prize of index 3 and is won. An option that isn't in the pool
    // leaves its place empty.
    return selfChooseOptions.map((option, place) => ({
      prize: pool.find(({ index }) => index === option),
      isWon: selfChooseResults[place] === WON,
    }));
  }

  private spin(isQuick: boolean): void {
    // Kept for showRewards, as the result message brings the gains but not the kind of spin.
    this.isQuick = isQuick;
    this.wheel.spin({
      send: () =>
        activityCtrl().spinSelfChooseWheel(
          this.activity,
          isQuick ? ActivityConst.WHEEL_SPIN.QUICK : ActivityConst.WHEEL_SPIN.SHOWN,
        ),
      answer: ServerConst.MESSAGE_ID.SC_SELF_CHOOSE_TURN_INFO2,
    });
  }

  private showRewards(gains: readonly Gain[]): void {
    const [item, count] = gains[0] ?? [];
    // Item and count must both match, so 10 of an item aren't taken for 50 of it. The place must
    // also be marked as won, which means the results have to be stored before this message
    // arrives.
    const place = this.places.findIndex(
      ({ prize, isWon }) => isWon && prize?.reward[0] === item && prize?.reward[1] === count,
    );
    // A quick spin, the ticked skip box or a hidden panel each set the last argument; the gains
    // are told in the callback in every case.
    this.wheel.run(
      place,
      () => tell(MessageConst.SHOW_GET_REWARDS, gains),
      this.isQuick || this.skipBox.selected || !this.visible,
    );
  }

  /** Of another round. */
  private get price(): ItemCount {
    // Without a price in the table it is 0 of item 0, so callers can take the pair apart.
    return ConfigUtil.getField('TREASURE_PARAM_FIG', this.activity, 'unlockPrice', null) ?? [0, 0];
  }

  private reset(): void {
    const [item, price] = this.price;
    // Having exactly the price is enough: with 100 owned, a price of 100 goes through and 101 is
    // refused.
    if (player().getResourceAmount(item) < price) tell(MessageConst.NOT_ENOUGH_MOENY);
    else activityCtrl().requestSelfChooseWheel(this.activity);
  }
}
