/** The player's letters: all of them can be taken at once, and those that are done with thrown away. */
import { BaseView } from '#core/base/BaseView';
import { chat, chatCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { MailRecord } from '#game/model/ChatModel';
import { isMailDone, MAIL_STATE } from '#game/model/chat/mails';
import { tellNothingToClaim } from '../../common/rows/claims.ts';
import { MailRender } from './MailRender.ts';

const MOST_SHOWN = 50;
const NOTHING_READ = '没有已读的邮件可以删除';

const isRead = ({ state }: MailRecord) => Number(state !== MAIL_STATE.UNREAD);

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
    return isRead(a) - isRead(b) || b.time - a.time;
  }

  private refresh(): void {
    this.mailList.items = [...chat().mails].sort(MailView.compareMails).slice(0, MOST_SHOWN);
    this.emptyGrp.visible = chat().mails.length === 0;
  }

  /** Also those that the list has no room for. */
  private onClaimAllTap(): void {
    const open = chat().mails.filter(({ state, attachments }) => !isMailDone(state, attachments.length > 0));
    if (open.length === 0) tellNothingToClaim();
    const idsOf = (brings: boolean) =>
      open.filter(({ attachments }) => attachments.length > 0 === brings).map(({ id }) => id);
    const [plain, full] = [idsOf(false), idsOf(true)];
    if (plain.length > 0) chatCtrl().readMails(plain);
    if (full.length > 0) chatCtrl().claimMailAttachments(full);
  }

  private onDeleteReadTap(): void {
    const isDone = ({ state, attachments }: MailRecord) => isMailDone(state, attachments.length > 0);
    if (chat().mails.some(isDone)) chatCtrl().deleteReadMails();
    else GameGlobal.tips.tip(NOTHING_READ);
  }
}
