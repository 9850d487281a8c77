/** Chat, friends, mail and red envelopes. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ChatButtonView } from './ChatButtonView.ts';

export const windows = { CHAT_BUTTON_VIEW: ChatButtonView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
