/** What some places on the board of an activity bring, what it takes to hold them, and what comes on top. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { type RankRange, rankText, showRank } from '../common/cells/rankText.ts';
import { SmallItemRenderer } from '../common/cells/SmallItemRenderer.ts';

interface PlaceReward {
  readonly rank: RankRange;
  readonly rewards: readonly ItemCount[];
  readonly need?: number;
  /** For those who reach still more. */
  readonly extraRewards?: readonly ItemCount[];
  readonly extraNeed?: number;
}

export interface PlaceRewardRender<Reward extends PlaceReward>
  extends Skin<'PlaceRewardSkin'>,
    ItemRenderer<Reward> {}
export abstract class PlaceRewardRender<Reward extends PlaceReward> extends ItemRenderer<Reward> {
  constructor() {
    super();
    this.skinName = 'PlaceRewardSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.extraGrp, this.showExtra, this);
  }

  /** Of places that not everybody can hold. */
  protected abstract condition(need: number): string;

  /** Below the box with what comes on top. */
  protected extraText(_need: number): string {
    return getText('EXTRA_REWARD');
  }

  protected override onData(): void {
    const { extraNeed = 0, extraRewards = [], need, rank, rewards } = this.data;
    const place = `第${rankText(rank)}名`;
    showRank(this, rankText(rank));
    this.needLbl.text = need ? `${place} ${this.condition(need)}` : place;
    this.rewardList.items = rewards;
    setShown(this.extraGrp, extraRewards.length > 0);
    this.extraGrp.extraLbl.text = this.extraText(extraNeed);
  }

  private showExtra(): void {
    const { x, y } = this.extraGrp.toStage();
    GameGlobal.viewer.open('REWARD_TIPS', this.data.extraRewards ?? [], x - 15, y - 10);
  }
}
