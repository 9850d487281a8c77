/** News of the server. */
import { ItemRenderer } from '#engine';
import { segmentsOf } from '#game/model/ChatLine';
import type { Notice } from '#game/model/ChatModel';
import { shortTime } from './shortTime.ts';

export interface ChatSystemRender extends Skin<'ChatSystemLineSkin'> {}
export class ChatSystemRender extends ItemRenderer<Notice> {
  constructor() {
    super();
    this.skinName = 'ChatSystemLineSkin';
  }

  protected override onData(): void {
    const { content, time } = this.data;
    this.timeLbl.text = shortTime(time);
    this.contentLbl.elements = segmentsOf(content);
  }
}
