/** Chat, friends, mail and red envelopes. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ChatButtonView } from './ChatButtonView.ts';
import { MailSingleInfoView } from './mail/MailSingleInfoView.ts';
import { MailView } from './mail/MailView.ts';

export const windows = {
  CHAT_BUTTON_VIEW: ChatButtonView,
  MAIL_VIEW: MailView,
  MAIL_INFO_VIEW: MailSingleInfoView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
