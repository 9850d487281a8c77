/** The lines of one channel. What it has shown counts as read. */

import { MessageConst } from '#core/const/MessageConst';
import { chat, jumpCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import { ChatConst } from '#data/const/ChatConst';
import { JumpConst } from '#data/const/JumpConst';
import type { ChatLine } from '#game/model/ChatLine';
import { ChatWorldRender } from '../lines/ChatWorldRender.ts';
import { ChatPage } from './ChatPage.ts';

/** Of the guild's channel, for who has no guild. */
export const NO_GUILD = '你还没有加入仙盟';

export class ChatWorldView extends ChatPage<ChatLine> {
  private readonly channel: number;

  /**
   * The channel can be set only after the base constructor, which is fine because that one does
   * not read lines; they are first asked for in refresh.
   */
  constructor(channel: number) {
    super(ChatWorldRender, getText('NOBODY_SPOKE'));
    this.channel = channel;
    UIUtil.onTap(this.emptyGrp.joinBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.GUILD, 'CHAT_WIN'));
    listen(this, {
      [MessageConst.CHAT_LIST_CHANGE]: this.onLines,
      [MessageConst.FRIENDS_DATA_CHANGE]: this.refresh,
    });
  }

  protected override get lines(): readonly ChatLine[] {
    return chat().getChannelLines(this.channel);
  }

  /**
   * The base fills the list and decides whether the empty part is seen; its text and join button
   * are set afterwards, since the player may have joined or left a guild in between. Every run
   * marks the channel as read, whatever caused it.
   */
  override refresh(): void {
    super.refresh();
    const lacksGuild = this.channel === ChatConst.CHANNEL.CHANNEL_UNION && player().unionId <= 0;
    this.emptyGrp.emptyLbl.text = lacksGuild ? NO_GUILD : getText('NOBODY_SPOKE');
    setShown(this.emptyGrp.joinBtn, lacksGuild);
    chat().markRead(this.channel);
  }

  /**
   * The page is drawn again for news of any channel, but the sound plays only when the news names
   * this one. Opening the page calls refresh directly and so stays silent.
   */
  private onLines(channel?: number): void {
    this.refresh();
    if (channel === this.channel) GameGlobal.sound.playByName(AudioConst.MOMENT.NEW_LINE);
  }
}
