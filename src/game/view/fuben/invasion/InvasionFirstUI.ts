/** What the first victory over a stage brings, and brings once. */
import { BaseView } from '#core/base/BaseView';
import { carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import type { InvasionLevel } from '#game/model/fuben/InvasionState';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

/**
 * Shows the rewards of a stage's first victory and lets the player claim them when they are ready.
 * `onOpen` keeps the stage's id, which `onClaim` sends through `sendAndClose`.
 */
export interface InvasionFirstUI extends Skin<'RewardNoteSkin'> {}
export class InvasionFirstUI extends BaseView {
  private stageId = 0;

  constructor() {
    super();
    this.skinName = 'RewardNoteSkin';
    this.titleLbl.text = getText('FIRST_CLEAR_REWARDS');
    this.rewardList.itemRenderer = ItemIconRenderer;
    // This skin also has a line of text, which is not needed here.
    setShown(this.textLbl, false);
    UIUtil.onTap(this.claimBtn, this.onClaim, this);
  }

  override onOpen({ firstRewardState, firstRewards, id }: InvasionLevel): void {
    this.stageId = id;
    this.rewardList.items = firstRewards;
    // Hidden both before the victory and after the claim, so the window then only shows the
    // rewards.
    setShown(this.claimBtn, firstRewardState === CarbonConst.FIRST_REWARD.READY);
  }

  private onClaim(): void {
    this.sendAndClose(() => carbonCtrl().claimInvasionFirstReward(this.stageId));
  }
}
