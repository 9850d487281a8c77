/** Invites the player to draw numbers. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { hideInvitationToday } from '#game/model/activity/events/luckyInvitation';

/**
 * Leads to the lucky star window or just closes. The wish to see no more invitations today is read
 * from the box in `onExit` rather than at a tap, so neither button has to deal with it.
 */
export interface LuckyGOView extends Skin<'LuckyGoSkin'> {}
export class LuckyGOView extends BaseView {
  constructor() {
    super();
    this.skinName = 'LuckyGoSkin';
    UIUtil.onTap(this.yesBtn, this.onGo, this);
    UIUtil.onTap(this.noBtn, this.close, this);
  }

  override onExit(): void {
    if (this.hideBox.selected) hideInvitationToday();
  }

  private onGo(): void {
    GameGlobal.viewer.open('LUCKY_STAR');
    this.close();
  }
}
