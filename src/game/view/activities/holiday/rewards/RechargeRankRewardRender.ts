/** What places bring to those who recharge most. */
import type { RowOf } from '#data/tables/Tables';
import { PlaceRewardRender } from '../../PlaceRewardRender.ts';

export class RechargeRankRewardRender extends PlaceRewardRender<RowOf<'RECH_RANK_FIG'>> {
  protected condition(need: number): string {
    return `需充值满${need}元`;
  }

  protected override extraText(need: number): string {
    return `满${need}元`;
  }
}
