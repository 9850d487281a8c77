/** The lines of one channel. What it has shown counts as read. */
import { AudioConst } from '#core/const/AudioConst';
import { MessageConst } from '#core/const/MessageConst';
import { chat } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import type { ChatLine } from '#game/model/ChatLine';
import { ChatWorldRender } from '../lines/ChatWorldRender.ts';
import { ChatPage } from './ChatPage.ts';

export class ChatWorldView extends ChatPage<ChatLine> {
  private readonly channel: number;

  constructor(channel: number) {
    super(ChatWorldRender, getText('NOBODY_SPOKE'));
    this.channel = channel;
    listen(this, { [MessageConst.CHAT_LIST_CHANGE]: this.onLines });
  }

  protected override get lines(): readonly ChatLine[] {
    return chat().getChannelLines(this.channel);
  }

  override refresh(): void {
    super.refresh();
    chat().markRead(this.channel);
  }

  private onLines(channel?: number): void {
    this.refresh();
    if (channel === this.channel) GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.NEW_LINE);
  }
}
