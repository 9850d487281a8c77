/** Something that has happened to the player in the clouds, and what came of it. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Gain } from '#game/model/package/gainRoutes';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

export interface CloudRewardUI extends Skin<'CloudRewardSkin'> {}
export class CloudRewardUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'CloudRewardSkin';
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(event: number, rewards: readonly Gain[]): void {
    const row = ConfigUtil.getRow('NORTHING_EVENT_FIG', event);
    this.titleLbl.text = row?.eventName ?? '';
    this.textLbl.text = row?.eventText ?? '';
    this.rewardGrp.rewardList.items = rewards;
  }
}
