/** What the places of the arena are worth every day, and the player's own one among them. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CommonRankReward3Render } from '../../common/cells/CommonRankReward3Render.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { ownRankText } from './ownRankText.ts';

/**
 * Two lists and two lines of text are filled in one go by `refresh`, from the arena's model and
 * the tables of rewards. It runs on opening and is also handed to `keepFresh`. Nothing here asks
 * the server, so the view shows what the model holds at that moment.
 */
export interface NewArenaRewardView extends Skin<'NewArenaRewardSkin'> {}
export class NewArenaRewardView extends BaseView {
  constructor() {
    super();
    this.skinName = 'NewArenaRewardSkin';
    this.rankList.itemRenderer = CommonRankReward3Render;
    this.rewardList.itemRenderer = SmallItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { arenaRank, arenaRewardInfo } = arena();
    this.rankList.items = ConfigUtil.getRankRewardList();
    // A rank for which there is no row of rewards leaves the list empty.
    this.rewardList.items = ConfigUtil.getRankReward(arenaRank)?.cfg.rewards ?? [];
    this.rankLbl.text = `当前排名　${ownRankText(arenaRank)}`;
    // `arenaRewardInfo` is treated as a rank here, with 0 read as beyond the last paid place.
    this.paidLbl.text = `上次结算　${ownRankText(arenaRewardInfo)}`;
  }
}
