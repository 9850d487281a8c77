/** What some places on the celebration's board bring. */
import type { RowOf } from '#data/tables/Tables';
import { rankText } from '../../common/cells/rankText.ts';
import { PlaceRewardRender } from '../PlaceRewardRender.ts';

/**
 * Words what a place demands: condition states the petals alone, while extraText puts the ranks,
 * as rankText writes them, on a line above the petals.
 */
export class CelebrationRankRewardRender extends PlaceRewardRender<RowOf<'ELS_RANK_REWARD_FIG'>> {
  protected condition(need: number): string {
    return `需花瓣满${need}片`;
  }

  protected override extraText(need: number): string {
    return `第${rankText(this.data.rank)}名\n满${need}片`;
  }
}
