/** The search for relics. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { RelicSearchChargeView } from './RelicSearchChargeView.ts';
import { RelicSearchMainView } from './RelicSearchMainView.ts';
import { RelicSearchRankView } from './RelicSearchRankView.ts';
import { RelicSearchShopView } from './RelicSearchShopView.ts';
import { SingleChallengeView } from './SingleChallengeView.ts';

/**
 * Binds the names of the windows to their classes. `satisfies` checks the entries but keeps their
 * exact types, from which `Views` below is extended.
 */
export const windows = {
  RELIC_SEARCH_MAIN_VIEW: RelicSearchMainView,
  SINGLE_CHALLENGE_VIEW: SingleChallengeView,
  RELIC_SEARCH_RANK_VIEW: RelicSearchRankView,
  RELIC_SEARCH_SHOP_VIEW: RelicSearchShopView,
  RELIC_SEARCH_CHARGE_VIEW: RelicSearchChargeView,
} satisfies WindowClasses;

/**
 * Merges these names into the viewer's own interface; it is a matter of types and adds nothing at
 * run time.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
