/**
 * A daily reward for those who come to the game by the side bar of the host. It belongs to a mini game, which the
 * device alone knows of, and so does the reward.
 */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

type OnClaimed = (rewards: readonly ItemCount[]) => void;

const REWARDS: readonly ItemCount[] = [[JADE, 100]];

export interface TTSideBarRewardView extends Skin<'SideBarRewardSkin'> {}
export class TTSideBarRewardView extends BaseView {
  private onClaimed: OnClaimed | null = null;

  constructor() {
    super();
    this.skinName = 'SideBarRewardSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.rewardList.items = REWARDS;
    UIUtil.onTap(this.claimBtn, this.onClaimTap, this);
    UIUtil.onTap(this.goBtn, this.onGoTap, this);
  }

  override onOpen(onClaimed: OnClaimed | null = null): void {
    this.onClaimed = onClaimed;
    this.claimedGrp.visible = Util.isToday(LocalDataUtil.getRoleValue('TT_SIDEBAR_REWARD', 0));
    this.update();
  }

  /** The host may tell only later that the player has come by the side bar. */
  override update(): void {
    const isOpen = !this.claimedGrp.visible;
    const fromSidebar = Boolean(GameGlobal.settings.fromSidebar);
    this.claimBtn.visible = isOpen && fromSidebar;
    this.goBtn.visible = isOpen && !fromSidebar;
  }

  onGoTap(): void {
    if (!GameGlobal.settings.fromSidebar) GameGlobal.callSdk('openSideBar');
  }

  onClaimTap(): void {
    if (!GameGlobal.settings.fromSidebar) return;
    LocalDataUtil.setRoleValue('TT_SIDEBAR_REWARD', Util.serverNow());
    this.onClaimed?.(REWARDS);
    this.close();
  }
}
