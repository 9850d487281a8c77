/** What some places on the celebration's board bring. */
import { RechargeRankRewardRender } from '../RechargeRankRewardRender.ts';

export class CelebrationRankRewardRender extends RechargeRankRewardRender {
  protected override needText(need: number): string {
    return `满${need}片`;
  }
}
