/** What the places on the list of damage bring, and what the player's own is worth now. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { BossRewardItem } from './BossRewardItem.ts';

const FROM = 300;
const STEP = 50;

export interface BossRewardUI extends Skin<'BossRewardSkin'> {}
export class BossRewardUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'BossRewardSkin';
    this.rewardList.itemRenderer = BossRewardItem;
    this.ownList.itemRenderer = ItemIconRenderer;
  }

  /** Bosses of dungeons know the player's rank themselves. The flags tell who asks, and change nothing. */
  override onOpen(bossId = 0, level = 1, _ofField = false, _ofFestival = false, ownRank?: number): void {
    const brackets = ConfigUtil.getBossRankRewards(bossId, level)?.list ?? [];
    const rank = ownRank ?? carbon().getBossStatus(bossId)?.ownEntry.rank ?? 0;
    this.rewardList.items = brackets;
    this.ownRankLbl.text = rank > 0 ? `${rank}` : getText('RANK_NO_INRANK');
    this.ownList.items = brackets.find(({ index, last }) => index <= rank && rank <= last)?.prize ?? [];
    UIUtil.slideIn(this.rewardList, { fromX: FROM, step: STEP });
  }
}
