/** A row of any board's prizes: what some places bring, and what they bring besides to those who reach enough. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { type RankRange, rankText, showRank } from '../common/cells/rankText.ts';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

export interface RankReward {
  readonly rank: RankRange;
  readonly rewards: readonly ItemCount[];
  readonly extraRewards?: readonly ItemCount[];
  readonly extraNeed?: number;
}

export interface RechargeRankRewardRender<Reward extends RankReward = RankReward>
  extends Skin<'RechargeRankRewardSkin'>,
    ItemRenderer<Reward> {}
export class RechargeRankRewardRender<Reward extends RankReward = RankReward> extends ItemRenderer<Reward> {
  /** Skins that hold more have its parts among theirs. */
  constructor(skin = 'RechargeRankRewardSkin') {
    super();
    this.skinName = skin;
    this.rewardList.itemRenderer = SmallItemRenderer;
    // The row is handed over as the context, because `showExtra` reads its group and its data
    // through `this`.
    UIUtil.onTap(this.extraGrp, this.showExtra, this);
  }

  protected override onData(): void {
    // The defaults carry a row that has nothing on top: the empty list hides the group, and the
    // text with 0 goes into it unseen.
    const { extraNeed = 0, extraRewards = [], rank, rewards } = this.data;
    showRank(this, rankText(rank));
    this.rewardList.items = rewards;
    setShown(this.extraGrp, extraRewards.length > 0);
    this.extraGrp.extraLbl.text = this.needText(extraNeed);
  }

  /**
   * Subclasses whose extra prize depends on something other than money override this. A need of
   * 500 reads 满500元 here.
   */
  protected needText(need: number): string {
    return `满${need}元`;
  }

  private showExtra(): void {
    // The place is taken at the tap, since the row moves as its list scrolls. The tips open 15 to
    // the left of the group's origin and 10 above it.
    const { x, y } = this.extraGrp.toStage();
    GameGlobal.viewer.open('REWARD_TIPS', this.data.extraRewards ?? [], x - 15, y - 10);
  }
}
