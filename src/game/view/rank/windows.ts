/** The leaderboards. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { RankUI } from './RankUI.ts';

/**
 * Ties the name RANK_UI to its window and makes it known to the viewer's types.
 */
export const windows = { RANK_UI: RankUI } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
