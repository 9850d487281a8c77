/** The lucky star. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { LuckyGetLookView } from './LuckyGetLookView.ts';
import { LuckyGOView } from './LuckyGOView.ts';
import { LuckyPrizeView } from './LuckyPrizeView.ts';
import { LuckyRankView } from './LuckyRankView.ts';
import { LuckyResultSingleView } from './LuckyResultSingleView.ts';
import { LuckyResultView } from './LuckyResultView.ts';
import { LuckyStarView } from './LuckyStarView.ts';
import { LuckyTaskView } from './LuckyTaskView.ts';

/**
 * Ties each name that the viewer opens to its window class. `satisfies` checks the entries without
 * widening them, so the exact class behind each name stays known to the types.
 */
export const windows = {
  LUCKY_STAR: LuckyStarView,
  LUCKY_TASK_VIEW: LuckyTaskView,
  LUCKY_PRIZE_VIEW: LuckyPrizeView,
  LUCKY_RANK_VIEW: LuckyRankView,
  LUCKY_RESULT_VIEW: LuckyResultView,
  LUCKY_RESULT_SINGLE_VIEW: LuckyResultSingleView,
  LUCKY_GETLOOK_VIEW: LuckyGetLookView,
  LUCKY_GO_VIEW: LuckyGOView,
} satisfies WindowClasses;

/**
 * Merges these names into the viewer's own interface; a window added to the table above is thereby
 * known to it without a second entry.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
