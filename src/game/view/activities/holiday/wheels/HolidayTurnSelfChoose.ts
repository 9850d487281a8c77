/** The wheel whose prizes the player has chosen: a pointer runs to what was won. */

import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Gain } from '#game/model/package/gainRoutes';
import { type ItemPair, isSameItem } from '#game/view/common/cells/ItemCell';
import { DrawButtons } from '#game/view/common/prizes/DrawButtons';
import { oddsOf } from '#game/view/common/prizes/Odds';
import { PrizeCell } from '#game/view/common/prizes/PrizeCell';
import { PrizeWheel } from '#game/view/common/prizes/PrizeWheel';
import { ActivityPanel } from '../../ActivityPanel.ts';

/**
 * Runs a wheel whose prizes come from getWheelPrizes, with buttons for drawing and for choosing
 * the prizes. A spin goes out through the wheel, and the result comes back as ACT_TURN_RESULT,
 * which sends the pointer to the prize and then announces the gains. The refresh draws prizes,
 * progress and prices from selfChooseTurnStates, and leaves the prizes as they are while the wheel
 * turns.
 */
const PRIZE = { textColor: 0xffde00 };

export interface HolidayTurnSelfChoose extends Skin<'HolidayTurnSelfChooseSkin'>, ActivityPanel {}
export class HolidayTurnSelfChoose extends ActivityPanel {
  private readonly wheel: PrizeWheel<ItemPair>;
  private readonly draws: DrawButtons;

  constructor(activity: number) {
    super('HolidayTurnSelfChooseSkin', activity);
    // A chance is divided by 100 to give the rate, so 250 becomes 2.5.
    const odds = oddsOf(this.rateBtn, activity, () =>
      // Of what lies on the wheel now.
      activities()
        .getWheelPrizes(activity)
        .map(([item, count, chance]) => ({ rate: chance / 100, reward: [[item, count]] })),
    );
    // Must come before the wheel, which takes these buttons as controls. The kind that is tapped
    // is turned into the turn type for the request.
    this.draws = new DrawButtons(this.drawGrp, odds, kind => this.spin(ActivityConst.WHEEL_TURN[kind]));
    const controls = [this.draws, this.chooseBtn];
    this.wheel = new PrizeWheel<ItemPair>(this.wheelGrp, PrizeCell, odds, { controls });
    UIUtil.onTap(this.chooseBtn, () => GameGlobal.viewer.open('TURN_SELF_CHOOSE_POP_VIEW', activity));
    listen(this, { [MessageConst.ACT_TURN_RESULT]: this.showRewards });
  }

  protected override get endTime(): number {
    return 0;
  }

  override refresh(): void {
    const state = activities().selfChooseTurnStates[this.activity];
    if (!state) return;
    // New prizes under a running pointer would change what it stops on; progress, hint and prices
    // are updated all the same.
    if (!this.wheel.isTurning) this.wheel.show(activities().getWheelPrizes(this.activity));
    // The rule gives just the count of the featured item; which item it is comes from the state.
    const { featured: [, count = 0] = [], progressMax = 0 } = this.rule ?? {};
    this.progressBar.max = progressMax;
    this.progressBar.value = state.progress;
    this.progressLbl.text = `${state.progress}/${progressMax}`;
    this.hintLbl.elements = [
      { text: `每转${progressMax}次另得\n` },
      { text: `${ConfigUtil.getItem(state.featuredItemId)?.name ?? ''}×${count}`, style: PRIZE },
    ];
    this.showPrices();
  }

  private get rule() {
    return ConfigUtil.getRow('TREASURE_PARAM_FIG', this.activity);
  }

  private showPrices(): void {
    if (!this.rule) return;
    const { costItemId: ticket, singleCost: one, tenCost: ten } = this.rule;
    const { freeSpins = 0 } = activities().selfChooseTurnStates[this.activity] ?? {};
    // A free spin costs 0 of the same item that a single spin takes, so one[0] is used again with
    // no amount.
    this.draws.show({ ticket, one, ten, isFree: freeSpins > 0, free: [one[0], 0] });
  }

  private spin(type: ValueOf<typeof ActivityConst.WHEEL_TURN>): void {
    this.wheel.spin({
      send: () => activityCtrl().spinSelfChooseTurn(this.activity, type),
      answer: ServerConst.MESSAGE_ID.SC_SELF_CHOOSE_TURN_INFO,
    });
  }

  /** The pointer runs to the last of them. */
  private showRewards(gains: readonly Gain[]): void {
    const won = gains.at(-1) ?? 0;
    // Searched in the same list that refresh lays on the wheel, so the index is also the place
    // there. If nothing matches it is -1.
    const place = activities()
      .getWheelPrizes(this.activity)
      .findIndex(prize => isSameItem(won, prize));
    // The gains are announced in the callback and not at once, so that the prize isn't told before
    // the run is over. The last argument is true if the player skips or the panel is hidden.
    this.wheel.run(
      place,
      () => tell(MessageConst.SHOW_GET_REWARDS, gains),
      this.draws.skips || !this.visible,
    );
  }
}
