/** On the first day of a server: rewards for the time that the player has been in the game. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { OnlineReward } from '#game/model/activity/welfare/WelfareState';
import { claimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/**
 * Lists the first few online rewards with the time left for each, and claims them by id. The view
 * hands the rows over anew on opening, on each tick and through `keepFresh`. Each row asks the
 * model for its own countdown, so nothing here counts time itself.
 */
const SHOWN = 5;
const TIME = { textColor: ON_PAPER.enough };

class OnlineRewardRow extends RewardRow<OnlineReward> {
  protected describe(row: OnlineReward): RewardRecord {
    const left = activities().onlineTimeLeft(row);
    const title = [{ text: '在线' }, { text: `${row.cfg.minutes}`, style: TIME }, { text: '分钟' }];
    const countdown = [{ text: `  ${Util.formatCountdown(left)}`, style: TIME }, { text: '后可领取' }];
    // An unclaimed reward with 90 seconds left has the countdown after its title; at 0 the
    // countdown goes and the reward counts as due. This relies on the time left ending at exactly
    // 0, since a negative value would give neither.
    return {
      title: left > 0 && !row.getted ? [...title, ...countdown] : title,
      rewards: row.cfg.rewards,
      state: claimState(left === 0, row.getted),
    };
  }

  protected claim({ id }: OnlineReward): void {
    activityCtrl().claimOnlineReward(id);
  }
}

export interface OnlineRewardView extends Skin<'OnlineRewardSkin'> {}
export class OnlineRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'OnlineRewardSkin';
    this.rewardList.itemRenderer = OnlineRewardRow;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  override tick(): void {
    this.refresh();
  }

  private refresh(): void {
    this.rewardList.items = activities().getOnlineRewardRows().slice(0, SHOWN);
    this.timeLbl.text = `今日已在线 ${Util.formatCountdown(activities().onlineTime)}`;
  }
}
