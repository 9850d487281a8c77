/** What some places on the boards of the search for relics bring. */
import type { RowOf } from '#data/tables/Tables';
import { PlaceRewardRender } from '../PlaceRewardRender.ts';

export class RelicSearchRankRender extends PlaceRewardRender<RowOf<'RELIC_SEARCH_RANK_FIG'>> {
  protected condition(need: number): string {
    return `需探寻满${need}层`;
  }
}
