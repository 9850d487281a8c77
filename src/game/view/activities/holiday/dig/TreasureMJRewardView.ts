/** What so many digs bring. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import type { TreasureStage } from '#game/model/activity/festival/TreasureDigState';
import { claimState } from '#game/view/common/rows/claims';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';

/**
 * Lists the dig stages of one activity with their rewards and progress. `onOpen` stores the
 * activity and fills the list through `refreshStageRows`, which is also handed to `keepFresh` so
 * that the rows can be read again while the window is open. The row class turns a stage into what
 * is shown and sends the claim.
 */
const NEEDED = { textColor: 0xbd1416 };

class TreasureMJRewardItem extends RewardRow<TreasureStage> {
  /**
   * Progress is capped at the need: 63 digs for a stage of 50 show as 50 of 50. A status above 0
   * means taken.
   */
  protected describe({ need, num, rewards, status }: TreasureStage): RewardRecord {
    return {
      title: [{ text: '累计寻宝' }, { text: `${need}`, style: NEEDED }, { text: '次' }],
      rewards,
      state: claimState(num >= need, status > 0),
      progress: [Math.min(num, need), need],
    };
  }

  protected claim({ activity, stage }: TreasureStage): void {
    activityCtrl().claimTreasureStage(activity, stage);
  }
}

export interface TreasureMJRewardView extends Skin<'TreasureStagesSkin'> {}
export class TreasureMJRewardView extends BaseView {
  private activity = 0;

  constructor() {
    super();
    this.skinName = 'TreasureStagesSkin';
    this.rewardScroller.rewardList.itemRenderer = TreasureMJRewardItem;
    keepFresh(this, this.refreshStageRows);
  }

  override onOpen(activity: number): void {
    this.activity = activity;
    this.refreshStageRows();
  }

  private refreshStageRows(): void {
    this.rewardScroller.rewardList.items = activities().getTreasureStageRows(this.activity);
  }
}
