/** The news of the server, also those of earlier days. */
import { MessageConst } from '#core/const/MessageConst';
import { chat } from '#core/features';
import { listen } from '#core/news';
import type { Notice } from '#game/model/ChatModel';
import { ChatSystemRender } from '../lines/ChatSystemRender.ts';
import { ChatPage } from './ChatPage.ts';

/**
 * Shows the server's notices as a chat page: ChatPage does the drawing and takes the lines from
 * here, and each change of the chat list makes it draw them again.
 */
export class ChatSystemView extends ChatPage<Notice> {
  constructor() {
    super(ChatSystemRender, '还没有新的公告');
    listen(this, { [MessageConst.CHAT_LIST_CHANGE]: () => this.refresh() });
  }

  protected override get lines(): readonly Notice[] {
    return chat().notices;
  }
}
