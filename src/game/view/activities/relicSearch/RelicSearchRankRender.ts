/** What some places on the boards of the search for relics bring. */
import type { RowOf } from '#data/tables/Tables';
import { rankText } from '../../common/cells/rankText.ts';
import { RechargeRankRewardRender } from '../holiday/rewards/RechargeRankRewardRender.ts';

const EXTRA = '额外奖励';

export interface RelicSearchRankRender extends Skin<'RelicRankRewardSkin'> {}
export class RelicSearchRankRender extends RechargeRankRewardRender<RowOf<'RELIC_SEARCH_RANK_FIG'>> {
  constructor() {
    super('RelicRankRewardSkin');
  }

  protected override onData(): void {
    super.onData();
    const { need, rank } = this.data;
    this.needLbl.text = need ? `第${rankText(rank)}名 需探寻满${need}层` : `第${rankText(rank)}名`;
  }

  protected override needText(): string {
    return EXTRA;
  }
}
