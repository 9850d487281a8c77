/** A reward for what is recharged today, with boxes for all days on which so much was recharged. */

import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ON_PAPER } from '#data/const/colours';
import type { DailyRechargeRow } from '#game/model/activity/offers/DailyRechargeState';
import { PointBar } from '../../common/parts/PointBar.ts';
import { claimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * Combines two claims in one row: the reward for today's amount, and a bar of boxes for the number
 * of days on which that amount was reached. The first comes from the row's own data through
 * describe, the second from a milestone looked up by the same amount of money. They are claimed by
 * separate requests, one by row id and one by money.
 */
const { CANGET, GETTED, UN_RECHARGE } = ActivityConst.RECHARGE_REWARD_STATE;
const TODAY = { size: 22, textColor: ON_PAPER.soft };
/** An amount that was reached counts as a day only once the server says so. */
const ALMOST = 0.98;

export interface LimitDailyRechargeRenderer extends Skin<'DailyRechargeRowSkin'> {}
export class LimitDailyRechargeRenderer extends RewardRow<DailyRechargeRow> {
  /**
   * Field initialisers run after super returns, so the skin named in the constructor must have
   * supplied daysGrp by then. The money is read on claiming, from whatever row is shown at that
   * time.
   */
  private readonly days = new PointBar(this.daysGrp, () =>
    activityCtrl().claimDailyRechargeMilestone(this.data.money),
  );

  constructor() {
    super('DailyRechargeRowSkin');
  }

  protected describe({ des, money, recharge, rewards, statu }: DailyRechargeRow): RewardRecord {
    return {
      title: [{ text: des }, { text: `\n今日已充值${recharge}元`, style: TODAY }],
      rewards,
      state: claimState(statu === CANGET, statu === GETTED),
      ...(money > 0 && { progress: [Math.min(recharge, money), money] }),
    };
  }

  protected claim({ id }: DailyRechargeRow): void {
    activityCtrl().claimDailyRecharge(id);
  }

  protected override go(): void {
    GameGlobal.viewer.show('CHARGE_WIN');
  }

  protected override onData(): void {
    super.onData();
    const { actId, money, recharge } = this.data;
    const milestone = activities().getDailyRechargeMilestone(money);
    const steps = milestone ? activities().getMilestonesInReach(actId, milestone) : [];
    setShown(this.daysGrp, steps.length > 0);
    // The bar has just been hidden, as no milestone means no steps.
    if (!milestone) return;
    const { day, status } = milestone;
    // Where any amount will do, the first payment fills the day.
    const share = money > 0 ? recharge / money : Number(recharge > 0);
    // Today adds a part of a day. With 2 days done and 60 of 100 recharged the bar stands at 2.6;
    // at 100 it waits at 2.98 until the status changes.
    const today = status === UN_RECHARGE ? Math.min(ALMOST, share) : 0;
    // Steps below the day count are taken, and the one equal to it is taken unless it can be
    // claimed. On day 3 with CANGET, step 1 is taken, while 3 and 5 are not.
    this.days.show(
      day + today,
      steps.map(({ day: step, rewards }) => ({
        points: step,
        name: `第${step}天`,
        rewards,
        taken: step < day || (step === day && status !== CANGET),
      })),
      `${day}天`,
    );
  }
}
