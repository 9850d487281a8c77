/** The way to the chat, over all pages of the main screen. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';

export interface ChatButtonView extends Skin<'ChatButtonSkin'> {}
export class ChatButtonView extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'ChatButtonSkin';
    // Only the button takes touches.
    this.touchable = false;
    UIUtil.onTap(this.chatBtn, this.openChat, this);
  }

  override onOpen(): void {
    this.chatBtn.visible = !GameGlobal.platform.isRestrictedLevel;
  }

  pointAtButton(): void {
    UIUtil.guideA(this, this.chatBtn, true);
    UIUtil.guideB(this, this.chatBtn, true);
  }

  private openChat(): void {
    GameGlobal.viewer.show('CHAT_WIN');
  }
}
