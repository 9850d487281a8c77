/** The player's letters: all of them can be taken at once, and those that are done with thrown away. */
import { BaseView } from '#core/base/BaseView';
import { chat, chatCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import type { MailRecord } from '#game/model/ChatModel';
import { isMailDone, MAIL_STATE } from '#rules/chat/mails';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { barrierToClaim } from '../../common/rows/claims.ts';
import { MailRender } from './MailRender.ts';

/**
 * Lists the player's letters and offers to settle or delete them together. refresh sorts and cuts
 * the model's letters for display, while the buttons work on the whole model, so letters beyond
 * the visible ones count too. Taps send requests and leave the list alone; it is drawn again on
 * opening and through keepFresh.
 */
const MOST_SHOWN = 50;

/**
 * A number, so that two letters can be subtracted in the comparison: 0 for unread, 1 for any other
 * state.
 */
const isRead = ({ state }: MailRecord) => Number(state !== MAIL_STATE.UNREAD);

const isDone = ({ state, attachments }: MailRecord) => isMailDone(state, attachments.length > 0);
/** Also those that the list has no room for. */
const openMails = () => chat().mails.filter(mail => !isDone(mail));

export interface MailView extends Skin<'MailSkin'> {}
export class MailView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MailSkin';
    this.mailList.itemRenderer = MailRender;
    UIUtil.onTap(this.claimBtn, this.onClaimAllTap, this);
    UIUtil.onTap(this.deleteBtn, this.onDeleteReadTap, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  /** Unread ones first, and then the newest. */
  static compareMails(a: MailRecord, b: MailRecord): number {
    // Unread against read gives 0 - 1 = -1 and settles it; two alike give 0, and the later time
    // goes first.
    return isRead(a) - isRead(b) || b.time - a.time;
  }

  private refresh(): void {
    // Copied because sort works in place and would reorder the model's own array. Cutting comes
    // after sorting, so what drops out is the end of the order.
    this.mailList.items = [...chat().mails].sort(MailView.compareMails).slice(0, MOST_SHOWN);
    this.emptyGrp.visible = chat().mails.length === 0;
    showBarrier(this.claimBtn, () => barrierToClaim(openMails().length > 0));
  }

  private onClaimAllTap(): void {
    // Both id lists come from this one snapshot, taken before the first request. Letters without
    // goods are marked as read, those with goods are claimed, and an empty group sends nothing.
    const open = openMails();
    const idsOf = (brings: boolean) =>
      open.filter(({ attachments }) => attachments.length > 0 === brings).map(({ id }) => id);
    const [plain, full] = [idsOf(false), idsOf(true)];
    if (plain.length > 0) chatCtrl().readMails(plain);
    if (full.length > 0) chatCtrl().claimMailAttachments(full);
  }

  /** The server knows which go. */
  private onDeleteReadTap(): void {
    if (chat().mails.length > 0) chatCtrl().deleteReadMails();
  }
}
