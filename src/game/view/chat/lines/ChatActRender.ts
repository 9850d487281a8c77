/** What somebody has said in the devils' palace, where nobody has a post. */
import type { ChatLine } from '#game/model/ChatLine';
import { ChatWorldRender } from './ChatWorldRender.ts';
import type { Spoken } from './SpeechBubble.ts';

export class ChatActRender extends ChatWorldRender {
  protected override describe(line: ChatLine): Spoken {
    const spoken = super.describe(line);
    return { ...spoken, name: `${spoken.name}：`, postBadge: 0 };
  }
}
