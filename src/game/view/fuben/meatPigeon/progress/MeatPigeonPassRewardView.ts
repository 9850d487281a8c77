/** Rewards for the chapters that were passed for the first time. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { chapterId } from '#game/model/Carbon/RogueState';
import { byClaim, claimState } from '../../../common/rows/claims.ts';
import { MeatPigeonPassRewardItemRender, type PassReward } from './MeatPigeonPassRewardItemRender.ts';

export interface MeatPigeonPassRewardView extends Skin<'RoguePassRewardSkin'> {}
export class MeatPigeonPassRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RoguePassRewardSkin';
    this.rewardScroller.rewardList.itemRenderer = MeatPigeonPassRewardItemRender;
    listen(this, { [MessageConst.MEAT_PIGEON_INFO_UPDATE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { rogueRun } = carbon();
    if (!rogueRun) return;
    const { passClaimedChapterId: claimed, passReachedChapterId: reached } = rogueRun;
    const nodes = Object.values(ConfigUtil.getTable('ROUGE_FIG') ?? {});
    const rewards = nodes
      .filter(({ passReward }) => passReward.length > 0)
      .map(({ chapter, difficulty, passReward: reward, passText: des }): PassReward => {
        const id = chapterId(difficulty, chapter);
        return { reward, des, state: claimState(id <= reached, id <= claimed && id <= reached) };
      });
    this.rewardScroller.rewardList.items = byClaim(rewards, ({ state }) => state);
  }
}
