/** Rewards for the chapters that were passed for the first time. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { chapterId } from '#game/model/fuben/RogueState';
import { byClaim, claimState } from '#game/view/common/rows/claims';
import { MeatPigeonPassRewardItemRender, type PassReward } from './MeatPigeonPassRewardItemRender.ts';

/**
 * Builds the list from the chapter nodes that carry a pass reward and sets each against two marks
 * of the run, the chapter reached and the chapter claimed. Opening and keepFresh share one
 * refresh, which reads run and config anew.
 */
export interface MeatPigeonPassRewardView extends Skin<'RoguePassRewardSkin'> {}
export class MeatPigeonPassRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RoguePassRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = MeatPigeonPassRewardItemRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { rogueRun } = carbon();
    // Without a run the list keeps what it showed before.
    if (!rogueRun) return;
    const { passClaimedChapterId: claimed, passReachedChapterId: reached } = rogueRun;
    const nodes = Object.values(ConfigUtil.getTable('ROUGE_FIG') ?? {});
    const rewards = nodes
      .filter(({ passReward }) => passReward.length > 0)
      .map(({ chapter, difficulty, passReward: reward, passText: des }): PassReward => {
        const id = chapterId(difficulty, chapter);
        // Ids are compared by size, so they have to rise with progress. With 5 reached and 3
        // claimed, id 3 passes both tests, id 4 only the first and id 6 neither.
        return { id, reward, des, state: claimState(id <= reached, id <= claimed && id <= reached) };
      });
    this.rewardScroller.rewardList.items = byClaim(rewards, ({ state }) => state);
  }
}
