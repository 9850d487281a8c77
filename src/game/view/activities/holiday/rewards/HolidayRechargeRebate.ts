/** Part of what is recharged comes back in jade: how much waits, and what brings more. */
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityPanel } from '../../ActivityPanel.ts';

/**
 * Shows the rebate that waits, its rate and the total recharged, and names the next tier that
 * raises the rate. The refresh draws all of it from rebateStates and leaves the panel alone until
 * there is a state. The button claims what waits, or offers the way to recharge if nothing does.
 */
const CAPTION = { size: 20 };
const AMOUNT = { textColor: 0xffde00, size: 24 };
const RECHARGE_FIRST = '还没有可领取的返利，充值后即可获得。现在去充值吗？';

export interface HolidayRechargeRebate extends Skin<'HolidayRechargeRebateSkin'>, ActivityPanel {}
export class HolidayRechargeRebate extends ActivityPanel {
  constructor(activity: number) {
    super('HolidayRechargeRebateSkin', activity);
    UIUtil.onTap(this.claimBtn, this.claim, this);
  }

  protected override get endTime(): number {
    return 0;
  }

  override refresh(): void {
    const state = activities().rebateStates[this.activity];
    if (!state) return;
    const { rebateNum, rebateRate, rechargeTotal } = state;
    this.rateLbl.text = `${rebateRate}%`;
    this.rebateLbl.text = Util.formatDecimalUnits(rebateNum);
    this.totalLbl.elements = [
      { text: '累计充值 ', style: CAPTION },
      { text: `${rechargeTotal}元`, style: AMOUNT },
    ];
    this.showNextTier(rechargeTotal);
    UIUtil.setRedDot(this.claimBtn, rebateNum > 0);
  }

  /** Beyond the last one the line stays as it was. */
  private showNextTier(total: number): void {
    // The first threshold above the total is taken, so the tiers must stand in rising order. With
    // [100, 5] and [500, 8], a total of 100 names 500 and 8%, as a tier that is met exactly counts
    // as passed.
    const tiers = ConfigUtil.getField('OVERLAY_ACTIVITY_CUMULATIVE', this.activity, 'tiers', []);
    const [threshold, rebate] = tiers.find(([needed]) => needed > total) ?? [];
    if (threshold === undefined) return;
    this.nextLbl.elements = [
      { text: `累计充值满${threshold}元，返利提升至 ` },
      { text: `${rebate}%`, style: AMOUNT },
    ];
  }

  private claim(): void {
    const { viewer } = GameGlobal;
    // Read again at the tap, so the request carries the amount as it stands then; a missing state
    // counts as 0.
    const { rebateNum = 0 } = activities().rebateStates[this.activity] ?? {};
    if (rebateNum > 0) activityCtrl().claimRebate(this.activity, rebateNum);
    else viewer.open('ALERT_UI', RECHARGE_FIRST, () => viewer.show('CHARGE_WIN'));
  }
}
