/** All days of an invest plan, with one button that claims whatever waits. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import type { InvestPlanDay } from '#game/model/activity/offers/InvestPlanState';
import { claimState, waitingRewards } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';
import { ActivityListPanel } from '../ActivityListPanel.ts';

/**
 * Shows the days of one plan as reward rows inside an ActivityListPanel that the view builds when
 * it opens. A row claims its own day by id and type, while the panel's common button sends the ids
 * of the waiting days together. Both go through the same claimInvestPlan call, which takes a list
 * of ids.
 */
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
  constructor() {
    super();
    this.skinName = 'InvestPlanRewardInfoSkin';
  }

  override onOpen(activity: number): void {
    // Built here and not in the constructor, because the activity is known only on opening.
    const panel = new ActivityListPanel<InvestPlanDay>({
      activity,
      cell: InvestPlanRewardInfoItemRender,
      // A function, so that the days are read anew when the panel asks for them.
      rows: () => activities().getInvestPlanRewards(activity),
      claimAll: {
        rewardsOf: waitingRewards,
        claim: waiting =>
          activityCtrl().claimInvestPlan(
            waiting.map(({ id }) => id),
            activity,
          ),
        flies: true,
      },
    });
    panel.left = panel.right = panel.top = panel.bottom = 0;
    panel.start();
    // Should the view be opened again, the panel of the last opening would otherwise stay beneath
    // the new one.
    this.panelGrp.removeChildren();
    this.panelGrp.addChild(panel);
    panel.refresh();
  }
}
