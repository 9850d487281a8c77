/** The search for relics. */
import { Family } from '#core/base/Family';
import type { RunningActivity } from './RunningActivity.ts';

interface RelicSearch extends RunningActivity {
  /** The items of `ActivityConst.SEARCH_COST_ITEM`. */
  tickets: number;
  coins: number;
}

export class RelicSearchState extends Family {
  relicSearch: RelicSearch | null = null;

  hasRelicSearchRedDot(): boolean {
    return false;
  }
}
