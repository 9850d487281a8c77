/** Something that has happened to the player in the clouds, and what came of it. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { Gain } from '#game/model/package/gainRoutes';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

export interface CloudRewardUI extends Skin<'RewardNoteSkin'> {}
/**
 * Only displays: CloudPanel opens it for events of the story kind and passes the rewards it was
 * told of.
 */
export class CloudRewardUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'RewardNoteSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    // The rewards come with onOpen and this view requests nothing, so the button has no use here.
    setShown(this.claimBtn, false);
  }

  override onOpen(event: number, rewards: readonly Gain[]): void {
    // Without a row the title and text stay blank, but the rewards are still listed.
    const row = ConfigUtil.getRow('NORTHING_EVENT_FIG', event);
    this.titleLbl.text = row?.eventName ?? '';
    this.textLbl.text = row?.eventText ?? '';
    this.rewardList.items = rewards;
  }
}
