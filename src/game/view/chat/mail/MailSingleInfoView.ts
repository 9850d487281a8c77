/** One letter, and what it brings. */
import { BaseView } from '#core/base/BaseView';
import { chatCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { MailRecord } from '#game/model/ChatModel';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { MAIL_STATE } from '#rules/chat/mails';

/**
 * Shows a single letter with its goods and one button that claims them or marks the letter as
 * read. onOpen keeps the record it is given, and refresh draws from that same record again
 * whenever keepFresh calls for it, so a changed state shows up without reopening. The tap on the
 * button sends the request that fits the letter and closes the window.
 */
const SENDER = '寄信人：';
const OFFICE = '云渡仙司';
const [CLAIM, READ] = ['领取', '已阅'];

export interface MailSingleInfoView extends Skin<'MailInfoSkin'> {}
export class MailSingleInfoView extends BaseView {
  private mail: MailRecord | null = null;

  constructor() {
    super();
    this.skinName = 'MailInfoSkin';
    this.goodsScr.goodsList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.actionBtn, this.onActionTap, this);
    // Registered before a letter is there; refresh therefore returns early while mail is null.
    keepFresh(this, this.refresh);
  }

  /** The model's own record, which changes with what becomes of the letter. */
  override onOpen(mail: MailRecord): void {
    this.mail = mail;
    this.refresh();
  }

  private refresh(): void {
    if (!this.mail) return;
    const { title, content, time, sender, state, attachments } = this.mail;
    const brings = attachments.length > 0;
    this.nameLbl.elements = TextUtil.parseRichText(title);
    this.contentLbl.elements = TextUtil.parseRichText(content);
    this.timeLbl.text = Util.formatDateTime(time);
    // A sender whose name part comes out empty is shown as the office.
    this.senderLbl.text = SENDER + (ToolUtil.namePart(sender) || OFFICE);
    setShown(this.goodsScr, brings);
    this.goodsScr.goodsList.items = attachments.map(({ itemId, count }) => [itemId, count]);
    // With goods the button offers to claim them, and once they are claimed it stays in sight but
    // disabled. Without goods it marks the letter as read, and is hidden when that has been done.
    const isClaimed = brings && state === MAIL_STATE.CLAIMED;
    this.actionBtn.enabled = !isClaimed;
    if (brings) this.actionBtn.label = isClaimed ? getText('CLAIMED') : CLAIM;
    else this.actionBtn.label = READ;
    setShown(this.actionBtn, brings || state !== MAIL_STATE.READ);
  }

  private onActionTap(): void {
    if (!this.mail) return;
    // Taken out of the record before the callback is handed over, so the request does not depend
    // on this.mail later. A letter with goods sends just the claim, with no separate request to
    // mark it read.
    const { id, attachments } = this.mail;
    this.sendAndClose(() => {
      if (attachments.length > 0) chatCtrl().claimMailAttachments([id]);
      else chatCtrl().readMails([id]);
    });
  }
}
