/** A letter in the list: sealed until the player is done with it. */
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { MailRecord } from '#game/model/ChatModel';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { isMailDone } from '#rules/chat/mails';

/**
 * Draws one letter of the mail list and opens it in MAIL_INFO_VIEW when tapped. The constructor
 * sets up the goods list and the tap once, and onData then derives the look of the row from two
 * facts: whether the letter brings goods, and whether it is done with.
 */
export interface MailRender extends Skin<'MailRowSkin'> {}
export class MailRender extends ItemRenderer<MailRecord> {
  constructor() {
    super();
    this.skinName = 'MailRowSkin';
    this.sheetGrp.goodsGrp.goodsList.itemRenderer = SmallItemRenderer;
    // The record is read at the tap, so the letter that opens is the one the row holds by then.
    UIUtil.onTap(this.sheetGrp, () => GameGlobal.viewer.show('MAIL_INFO_VIEW', this.data));
  }

  protected override onData(): void {
    const { title, content, state, attachments } = this.data;
    const { sheetGrp, claimedGrp } = this;
    const { goodsGrp } = sheetGrp;
    const brings = attachments.length > 0;
    const isDone = isMailDone(state, brings);
    sheetGrp.titleLbl.elements = TextUtil.parseRichText(title);
    sheetGrp.contentLbl.elements = TextUtil.parseRichText(content);
    goodsGrp.goodsList.items = attachments.map(({ itemId, count }) => [itemId, count]);
    fitWidth(goodsGrp.goodsList, goodsGrp.width);
    // The text and the goods exclude each other: a letter with attachments shows them in place of
    // its content, which can be read once it is opened.
    setShown(sheetGrp.contentLbl, !brings);
    setShown(goodsGrp, brings);
    sheetGrp.letterImg.source = isDone ? 'img_letter_read_png' : 'img_letter_png';
    sheetGrp.newImg.visible = !isDone;
    UIUtil.setGray(sheetGrp, isDone, true);
    // Needs both facts: a letter without goods that is done with turns grey but gets no claimed
    // mark.
    claimedGrp.visible = brings && isDone;
  }
}
