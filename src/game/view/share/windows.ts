/** Sharing the game. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ShareTipsView } from './ShareTipsView.ts';

/**
 * Names the sharing window; satisfies keeps its exact class for the types below.
 */
export const windows = { SHARE_TIPS_VIEW: ShareTipsView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
