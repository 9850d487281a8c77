/** A wheel that turns for what is recharged or spent, or for a ticket. Each of its prizes is won once. */

import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { TurnPrize } from '#game/model/activity/offers/TurnRechargeState';
import { type Barrier, unless } from '#game/model/common/Barrier';
import type { Gain } from '#game/model/package/gainRoutes';
import { isSameItem } from '#game/view/common/cells/ItemCell';
import { oddsByWeight, type RateGroup } from '#rules/prices/rateGroups';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { oddsOf } from '../../common/prizes/Odds.ts';
import { PrizeWheel } from '../../common/prizes/PrizeWheel.ts';
import { ActivityPanel } from '../ActivityPanel.ts';
import { HolidayTurnRechargeItem } from '../holiday/wheels/HolidayTurnRechargeItem.ts';

/**
 * Shows the prize wheel of one activity under a header with the turns left and the progress.
 * `refresh` takes a snapshot of the prizes, and the odds, the mode and the place where the light
 * stops are all read from it. A tap makes the wheel send the request and watch for the matching
 * answer. `showRewards` runs the light to the prize that it is given, and when the wheel stops,
 * `refresh` brings in the new state.
 */
const { JADE, MONEY, TICKET } = ActivityConst.TURN_MODE;

export interface LimitRechargeTurnView extends Skin<'TurnWheelSkin'>, ActivityPanel {}
export class LimitRechargeTurnView extends ActivityPanel {
  /**
   * Built as soon as the base constructor returns, so the skin's parts and `activity` must be set
   * by then. The odds go in as a function because `prizes` gets its value only after this field.
   */
  private readonly wheel = new PrizeWheel<TurnPrize>(
    this.wheelGrp,
    HolidayTurnRechargeItem,
    oddsOf(this.rateBtn, this.activity, () => this.rates),
    { controls: [this.wheelGrp.spinBtn, this.skipBox], onStop: () => this.refresh() },
  );
  private prizes: readonly TurnPrize[] = [];

  constructor(activity: number) {
    super('TurnWheelSkin', activity);
    const { description } = activities().getActivityConfig(activity) ?? {};
    this.ruleLbl.elements = TextUtil.parseRichText(description);
    setShown(this.ruleBtn, false);
    UIUtil.onTap(this.wheelGrp.spinBtn, this.onSpinTap, this);
  }

  get kind(): number | undefined {
    return activities().getActivityConfig(this.activity)?.kind;
  }

  get isTurning(): boolean {
    return this.wheel.isTurning;
  }

  isSkipAnimation(): boolean {
    return this.skipBox.selected;
  }

  showRewards(won: Gain, onDone: () => void): void {
    // Prizes already won are passed over, since one item may lie at two places: with it at 0 and 3
    // and place 0 won, the light goes to 3. Only the first reward of a prize is compared.
    const place = this.prizes.findIndex(
      ({ config: { rewards }, geted }) => !geted && isSameItem(won, rewards[0]),
    );
    this.wheel.run(place, onDone);
  }

  override refresh(): void {
    // What is won stays as it was until the light stands on it.
    if (this.isTurning) return;
    // Comes before the header, which takes its mode from these prizes.
    this.prizes = activities().getTurnPrizes(this.activity);
    this.wheel.show(this.prizes);
    this.refreshHeader();
  }

  /** Of the next turn: what was won is gone. */
  private get rates(): RateGroup[] {
    // Of weights 10, 30 and 60 with the last one won, only 10 and 30 go into the odds.
    const left = this.prizes.filter(({ geted }) => !geted);
    return oddsByWeight(left.map(({ config: { rewards, weight } }) => ({ weight, reward: rewards })));
  }

  private get mode(): number {
    // The first prize speaks for the whole wheel; with no prizes it counts as one for money.
    return this.prizes[0]?.config.mode ?? MONEY;
  }

  private get spins(): number {
    return activities().turnsLeft(this.activity);
  }

  protected refreshHeader(): void {
    const { mode, spins } = this;
    // Asked anew rather than read from `prizes`. An empty list also counts as all won, for `every`
    // holds on it, and then the button is hidden.
    const allWon = activities()
      .getTurnPrizes(this.activity)
      .every(({ geted }) => geted);
    const text = mode === TICKET ? 'HAVE_CARD_NOW' : 'WELFARE_PRIZE_TIMES';
    this.spinsLbl.elements = TextUtil.parseRichText(getText(text, spins));
    setShown(this.wheelGrp.spinBtn, !allWon);
    setShown(this.wheelGrp.allWonGrp, allWon);
    UIUtil.setRedDot(this.wheelGrp.spinBtn, spins > 0);
    showBarrier(this.wheelGrp.spinBtn, () => this.barrier);
    setShown(this.turnBar, mode !== TICKET);
    const { progress = 0, target = 1 } = activities().turnRechargeStates[this.activity] ?? {};
    // With 30 of 100 reached, the bar reads `30元 / 100元`, or `30 / 100` where the alternative
    // price fields are set.
    const unit = mode === JADE ? '仙玉' : GameGlobal.settings.altPriceFields ? '' : '元';
    this.turnBar.max = target;
    this.turnBar.value = progress;
    this.turnBar.textLbl.text = `${progress}${unit} / ${target}${unit}`;
  }

  private get barrier(): Barrier | undefined {
    const text =
      this.mode === TICKET
        ? getText('COUNT_NOT_ENOUGH', ConfigUtil.getItem(TICKET)?.name ?? '')
        : getText('WELFARE_PRIZE_TIMES_LESS');
    return unless(this.spins > 0, text);
  }

  private onSpinTap(): void {
    this.wheel.spin({
      send: () => activityCtrl().spinTurnRecharge(this.activity),
      answer: ServerConst.MESSAGE_ID.SC_TURNINFO_UPDATE,
      // More than one wheel can exist, each for its own activity, so an answer counts only with
      // this id.
      fits: ({ wheel }) => wheel.id === this.activity,
    });
  }
}
