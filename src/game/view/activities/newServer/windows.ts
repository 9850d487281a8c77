/** What belongs to the first weeks of a server. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { NewServerActView } from './NewServerActView.ts';

export const windows = { NEW_SERVER_ACT_VIEW: NewServerActView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
