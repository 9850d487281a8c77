/** News of the server. */
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import { segmentsOf } from '#game/model/ChatLine';
import type { Notice } from '#game/model/ChatModel';

/**
 * Draws one server notice as a list row: whenever a record arrives, its formatted time and the
 * segments made from its content replace what the row showed before.
 */
export interface ChatSystemRender extends Skin<'ChatSystemLineSkin'> {}
export class ChatSystemRender extends ItemRenderer<Notice> {
  constructor() {
    super();
    this.skinName = 'ChatSystemLineSkin';
  }

  protected override onData(): void {
    const { content, time } = this.data;
    this.timeLbl.text = Util.formatMoment(time);
    this.contentLbl.elements = segmentsOf(content);
  }
}
