/** Chat, friends, mail and red envelopes. */
import { BaseModel } from '#core/base/BaseModel';
import { Util } from '#core/utils/Util';
import type { RecordOf } from '#data/messages/Messages';
import type { mail } from '#data/messages/Records';
import { isMailDone, MAIL_STATE } from './chat/mails.ts';

export type MailRecord = RecordOf<typeof mail>;

/** Above so many mails, those go that were read more than so many days ago. */
const [MANY_MAILS, OLD_MAIL] = [50, 7];

interface RedEnvelope {
  /** 0 while it can be grabbed, 1 when the player has done so, 2 when nothing is left. */
  state: number;
  /** Seconds. */
  expireTime: number;
}

interface Acquaintance {
  id: number;
  name: string;
}

export class ChatModel extends BaseModel {
  friends: readonly Acquaintance[] = [];
  /** Players whom the player does not want to hear. */
  blacklist: readonly Acquaintance[] = [];
  /** Ids of the players who want to be friends. */
  friendApplications: number[] = [];
  /** 1 for those of the world, 2 for those of the guild. */
  redEnvelopesByKind: Partial<Record<number, { envelopes: RedEnvelope[] }>> = {};

  mails: MailRecord[] = [];

  hasUnreadMail(): boolean {
    return this.mails.some(({ state }) => state === MAIL_STATE.UNREAD);
  }

  /** Windows that show one of them see its new state. */
  updateMailStates(changes: readonly Pick<MailRecord, 'id' | 'state'>[]): void {
    for (const { id, state } of changes) {
      const mail = this.mails.find(mail => mail.id === id);
      if (mail) mail.state = state;
    }
  }

  dropMails(ids: readonly number[]): void {
    this.mails = this.mails.filter(({ id }) => !ids.includes(id));
  }

  addMail(mail: MailRecord): void {
    this.dropMails([mail.id]);
    this.mails.push(mail);
    this.pruneMails();
  }

  private pruneMails(): void {
    if (this.mails.length <= MANY_MAILS || !this.hasUnreadMail()) return;
    // Today counts as day 1.
    this.mails = this.mails.filter(
      ({ state, time, attachments }) =>
        !isMailDone(state, attachments.length > 0) || Util.daysSince(time) - 1 <= OLD_MAIL,
    );
  }
}
