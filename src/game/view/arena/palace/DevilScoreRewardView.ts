/** What the player's points in the palace of silence bring. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { byClaim } from '#game/view/common/rows/claims';
import { DevilScoreRewardItemRender, type ScoreReward, stateOf } from './DevilScoreRewardItemRender.ts';

/**
 * Lists the score rewards for one kind of event day, with those rows' claim states. `onOpen`
 * stores the kind, and `refresh` joins the table with the player's points and claimed rewards,
 * both then and whenever fresh data calls for it.
 */
export interface DevilScoreRewardView extends Skin<'DevilScoreRewardSkin'> {}
export class DevilScoreRewardView extends BaseView {
  private kind = 1;

  constructor() {
    super();
    this.skinName = 'DevilScoreRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = DevilScoreRewardItemRender;
    keepFresh(this, this.refresh);
  }

  /** 1 or 2, for the day of the event. */
  override onOpen(kind: number): void {
    // Stored because later refreshes come without a kind.
    this.kind = kind;
    this.refresh();
  }

  private refresh(): void {
    // Before the player's data is there, he has 0 points and has claimed nothing.
    const { claimedRewards = [], score = 0 } = arena().palaceSelf ?? {};
    const rows = Object.entries(ConfigUtil.getTable('PUB_ZOM_SCORE_REACH_FIG') ?? {})
      .filter(([, row]) => row.kind === this.kind)
      .map(([id, { rewards, threshold }]): ScoreReward => {
        // Keys of the table are strings, while the claimed rewards are compared as numbers.
        const index = Number(id);
        // Claimed is tested first, since a claimed row has usually been reached as well. With a
        // score of 150, an unclaimed threshold of 100 gives 2 and one of 200 gives 1.
        const status = claimedRewards.includes(index) ? 0 : threshold <= score ? 2 : 1;
        return { pointnum: threshold, reward: rewards, myScore: score, status, index };
      })
      .sort((a, b) => a.pointnum - b.pointnum);
    this.rewardScroller.rewardList.items = byClaim(rows, stateOf);
  }
}
