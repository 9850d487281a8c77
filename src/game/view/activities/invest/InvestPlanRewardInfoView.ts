/** All days of an invest plan, with one button that claims whatever waits. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { listen } from '#core/news';
import type { InvestPlanDay } from '#game/model/activity/offers/InvestPlanState';
import { claimState, waitingRewards } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { ActivityListPanel } from '../ActivityListPanel.ts';

class InvestPlanRewardInfoItemRender extends RewardRow<InvestPlanDay> {
  protected describe({ canGet, getted, idx, rewards }: InvestPlanDay): RewardRecord {
    return { title: `第${idx}天`, rewards, state: claimState(canGet, getted) };
  }

  protected claim({ id, type }: InvestPlanDay): void {
    activityCtrl().claimInvestPlan([id], type);
  }
}

export interface InvestPlanRewardInfoView extends Skin<'InvestPlanRewardInfoSkin'> {}
export class InvestPlanRewardInfoView extends BaseView {
  private panel: ActivityListPanel<InvestPlanDay> | null = null;

  constructor() {
    super();
    this.skinName = 'InvestPlanRewardInfoSkin';
    listen(this, {
      [MessageConst.INVEST_PLAN_DATA_CHANGE]: () => this.panel?.refresh(),
      [MessageConst.RECHARGE_ONE_KEY_GET]: this.showRewards,
    });
  }

  override onOpen(activity: number): void {
    this.panel?.removeFromParent();
    this.panel = new ActivityListPanel<InvestPlanDay>({
      activity,
      cell: InvestPlanRewardInfoItemRender,
      rows: () => activities().getInvestPlanRewards(activity),
      claimAll: {
        rewardsOf: waitingRewards,
        claim: waiting =>
          activityCtrl().claimInvestPlan(
            waiting.map(({ id }) => id),
            activity,
          ),
      },
    });
    this.panel.left = this.panel.right = this.panel.top = this.panel.bottom = 0;
    this.panel.start();
    this.panelGrp.addChild(this.panel);
  }

  /** Those of all days fly away first, that of a single one is told at once. */
  private showRewards(show: () => void): void {
    if (!this.panel?.flyAway(show)) show();
  }
}
