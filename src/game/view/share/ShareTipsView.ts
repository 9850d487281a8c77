/** Invites the player to tell others of the game. The server rewards it once a day. */
import { BaseView } from '#core/base/BaseView';
import { player, playerCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';

const REWARD = 188;

export interface ShareTipsView extends Skin<'ShareTipsSkin'> {}
export class ShareTipsView extends BaseView {
  constructor() {
    super();
    this.skinName = 'ShareTipsSkin';
    UIUtil.onTap(this.shareBtn, this.onShareTap, this);
  }

  override onOpen(): void {
    this.countLbl.text = `×${REWARD}`;
    this.shareImg.source = GameGlobal.platform.shareImageUrl();
  }

  /** The host answers when the player comes back from it. */
  private onShareTap(): void {
    const { platform } = GameGlobal;
    platform.share('', '', '', () => {
      if (!player().isShareRewardClaimed()) playerCtrl().claimShareReward();
    });
    this.close();
  }
}
