/** What only some hosts offer. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { TTSideBarRewardView } from './TTSideBarRewardView.ts';

/**
 * Gives the side bar reward its window key and, through `ViewsOf`, a place among the viewer's
 * `Views`.
 */
export const windows = { TT_SIDEBAR_REWARD_VIEW: TTSideBarRewardView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
