/** What some places on the pray altar's board bring. */
import type { RowOf } from '#data/tables/Tables';
import { rankText } from '../../common/cells/rankText.ts';
import { RechargeRankRewardRender } from '../holiday/rewards/RechargeRankRewardRender.ts';

const EXTRA = '额外奖励';

export interface PrayAltarRankItemRenderer extends Skin<'PrayAltarRankRewardSkin'> {}
export class PrayAltarRankItemRenderer extends RechargeRankRewardRender<RowOf<'PRAY_ALTAR_RANK_REWARD_FIG'>> {
  constructor() {
    super('PrayAltarRankRewardSkin');
  }

  protected override onData(): void {
    super.onData();
    const { need, rank } = this.data;
    const place = `第${rankText(rank)}名`;
    this.needLbl.text = need ? `${place} 需积分满${need}` : place;
  }

  protected override needText(): string {
    return EXTRA;
  }
}
