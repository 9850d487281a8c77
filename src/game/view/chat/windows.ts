/** Chat, friends, mail and red envelopes. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ChatActivityWin } from './ChatActivityWin.ts';
import { ChatButtonView } from './ChatButtonView.ts';
import { ChatView } from './ChatView.ts';
import { RedbagPop } from './envelopes/RedbagPop.ts';
import { RedbagRecieveAlert } from './envelopes/RedbagRecieveAlert.ts';
import { FriendNewView } from './friends/FriendNewView.ts';
import { MailSingleInfoView } from './mail/MailSingleInfoView.ts';
import { MailView } from './mail/MailView.ts';

/**
 * Registers the classes of these windows under the names by which the viewer opens them. Using
 * satisfies checks the table without widening it, so its exact keys and classes remain known to
 * the types.
 */
export const windows = {
  CHAT_BUTTON_VIEW: ChatButtonView,
  CHAT_WIN: ChatView,
  CHAT_ACTIVITY_WIN: ChatActivityWin,
  FRIENDS_VIEW: FriendNewView,
  MAIL_VIEW: MailView,
  MAIL_INFO_VIEW: MailSingleInfoView,
  REDBAG_POP: RedbagPop,
  REDBAG_RECIEVE_ALERT: RedbagRecieveAlert,
} satisfies WindowClasses;

/**
 * Merges the names above into the viewer's own Views, so a new entry in the table reaches the
 * types without a second list.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
