/** Shows rewards with a title and a line about them, for whatever brings them later. */
import { BaseView } from '#core/base/BaseView';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

export interface HolyRewardUI extends Skin<'RewardNoteSkin'> {}
export class HolyRewardUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'RewardNoteSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(rewards: readonly ItemCount[], title: string, text = ''): void {
    this.titleLbl.text = title;
    this.textLbl.text = text;
    setShown(this.textLbl, text);
    this.rewardList.items = rewards;
    setShown(this.claimBtn, false);
  }
}
